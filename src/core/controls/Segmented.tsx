import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { fa } from '@/core/format';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { font, radius, useTheme } from '@/core/theme';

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

/** More than this many don't fit in one line. */
const ONE_LINE = 5;

/** What a letter of a wide word takes in the bold face, and how far the texts grow with the phone's font. */
const LETTER = 8.4;
const LARGEST = 1.3;

const longestWord = (text: string | null) =>
  Math.max(...(text ?? '').split(/\s/).map((word) => word.replaceAll('\u200c', '').length));

export function Segmented<I extends Id>({ value, options, onChange }: SegmentedProps<I>) {
  const { c } = useTheme();
  const letter = LETTER * Math.min(useWindowDimensions().fontScale, LARGEST);
  const wraps = options.length > ONE_LINE;
  return (
    <View role="tablist" style={[styles.track, { backgroundColor: c.surface2 }]}>
      {options.map(({ id, label, n }) => {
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
              // no word is broken: a segment without room for its longest one goes to the next line
              { minWidth: letter * longestWord(label) + 2 * SIDE },
              wraps && styles.wide,
              on && { backgroundColor: c.surface },
            ]}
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
  );
}

const SIDE = 4;
const EDGE = 3;

const styles = StyleSheet.create({
  track: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    flexShrink: 1,
    width: '100%',
    gap: EDGE,
    padding: EDGE,
    borderRadius: radius.sm,
  },
  segment: {
    flex: 1,
    minHeight: 38,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    paddingHorizontal: SIDE,
  },
  wide: { flexBasis: 104 },
  text: { lineHeight: 19 },
  chosen: { lineHeight: 19, fontFamily: font.bold },
});
