import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { withoutHalfSpaces } from '@/core/client';
import { fa } from '@/core/format';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { font, radius, space, useTheme } from '@/core/theme';
import { evenLines } from './evenLines';

type Id = string | number | boolean | null;

export interface Segment<I extends Id> {
  id: I;
  label: string;
  /** A count after the label. */
  n?: number | null;
}

export interface SegmentedProps<I extends Id> {
  /** None is selected when no segment has this id. */
  value: NoInfer<I> | null | undefined;
  options: readonly Segment<I>[];
  onChange: (id: I) => void;
}

/** What a letter of a wide word takes in the bold face, and how far the texts grow with the phone's font. */
const LETTER = 8.4;
const LARGEST = 1.3;

const longestWord = (text: string | null) =>
  Math.max(...(text ?? '').split(/\s/).map((word) => withoutHalfSpaces(word).length));

export function Segmented<I extends Id>({ value, options, onChange }: SegmentedProps<I>) {
  const { c } = useTheme();
  const { width: window, fontScale } = useWindowDimensions();
  const [width, setWidth] = useState(0);
  const letter = LETTER * Math.min(fontScale, LARGEST);
  const widthOf = ({ label }: Segment<I>) => letter * longestWord(label) + 2 * SIDE;
  const lines = evenLines(options, widthOf, (width || window - 2 * space.s4) - 2 * (EDGE + 1), EDGE);
  return (
    <View
      role="tablist"
      onLayout={({ nativeEvent }) => setWidth(Math.round(nativeEvent.layout.width))}
      style={[styles.track, { borderColor: c.line, backgroundColor: c.surface2 }]}
    >
      {lines.map((line) => (
        <View key={String(line[0]?.id)} style={styles.line}>
          {line.map((option) => {
            const { id, label, n } = option;
            const on = id === value;
            return (
              <Press
                key={String(id)}
                role="tab"
                aria-selected={on}
                onPress={() => void onChange(id)}
                hitSlop={EDGE}
                style={[styles.segment, { minWidth: widthOf(option) }, on && { backgroundColor: c.surface }]}
              >
                <T
                  v="small"
                  center
                  numberOfLines={2}
                  maxFontSizeMultiplier={LARGEST}
                  color={on ? c.ink : c.muted}
                  style={on ? styles.chosen : styles.text}
                >
                  {n == null ? label : `${label} ${fa(n)}`}
                </T>
              </Press>
            );
          })}
        </View>
      ))}
    </View>
  );
}

const SIDE = 4;
const EDGE = 3;

const styles = StyleSheet.create({
  track: {
    flexShrink: 1,
    width: '100%',
    gap: EDGE,
    padding: EDGE,
    borderWidth: 1,
    borderRadius: radius.sm,
  },
  line: { flexDirection: 'row', gap: EDGE },
  segment: {
    flex: 1,
    minHeight: 38,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    paddingHorizontal: SIDE,
    paddingVertical: EDGE,
  },
  text: { lineHeight: 19 },
  chosen: { lineHeight: 19, fontFamily: font.bold },
});
