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

/** So many stand in one line, however short it is. More wrap, and each is at least so wide. */
const ONE_LINE = 5;
const ROOMY = 104;

/** What a letter of a wide word takes in the bold face, and how far the texts grow with the phone's font. */
const LETTER = 8.4;
const LARGEST = 1.3;

const textOf = ({ label, n }: Segment<Id>) => (n == null ? label : `${label} ${fa(n)}`);

/** The letters in the longer line of a text that is broken in two where that is best. */
function longerLine(text: string | null): number {
  const words = withoutHalfSpaces(text ?? '').split(/\s/);
  const lengthOf = (line: readonly string[]) => line.join(' ').length;
  return Math.min(...words.map((_, at) => Math.max(lengthOf(words.slice(0, at)), lengthOf(words.slice(at)))));
}

export function Segmented<I extends Id>({ value, options, onChange }: SegmentedProps<I>) {
  const { c } = useTheme();
  const { width: window, fontScale } = useWindowDimensions();
  const [width, setWidth] = useState(0);
  const letter = LETTER * Math.min(fontScale, LARGEST);
  const isOneLine = options.length <= ONE_LINE;
  const room = (width || window - 2 * space.s4) - 2 * (EDGE + 1);
  const least = isOneLine ? 0 : ROOMY;
  // no count that changes moves a segment to another line
  const lettersOf = (option: Segment<I>) => longerLine(isOneLine ? textOf(option) : option.label);
  const widthOf = (option: Segment<I>) =>
    Math.min(room, Math.max(least, letter * lettersOf(option) + 2 * SIDE));
  const fitting = evenLines(options, widthOf, room, EDGE);
  const lines = isOneLine ? [options] : fitting;
  // a line that is too short is shared out by the length of the texts, which grow only as far as it has room
  const isShort = fitting.length > lines.length;
  const letters = options.reduce((sum, option) => sum + lettersOf(option), 0);
  const growth = (room - options.length * (2 * SIDE + EDGE)) / letters / LETTER;
  const largest = isShort ? Math.max(1, growth) : LARGEST;
  return (
    <View
      role="tablist"
      onLayout={({ nativeEvent }) => setWidth(Math.round(nativeEvent.layout.width))}
      style={[styles.track, { borderColor: c.line, backgroundColor: c.surface2 }]}
    >
      {lines.map((line) => (
        <View key={String(line[0]?.id)} style={styles.line}>
          {line.map((option) => {
            const { id } = option;
            const on = id === value;
            return (
              <Press
                key={String(id)}
                role="tab"
                aria-selected={on}
                onPress={() => void onChange(id)}
                hitSlop={EDGE}
                style={[
                  styles.segment,
                  isShort ? { flex: lettersOf(option) } : { minWidth: widthOf(option) },
                  on && { backgroundColor: c.surface },
                ]}
              >
                <T
                  v="small"
                  center
                  numberOfLines={2}
                  maxFontSizeMultiplier={largest}
                  color={on ? c.ink : c.muted}
                  style={on ? styles.chosen : styles.text}
                >
                  {textOf(option)}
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
