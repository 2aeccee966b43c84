import { Pressable, StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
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

export function Segmented<I extends Id>({ value, options, onChange }: SegmentedProps<I>) {
  const { c } = useTheme();
  const wraps = options.length > ONE_LINE;
  return (
    <View role="tablist" style={[styles.track, wraps && styles.wrap, { backgroundColor: c.surface2 }]}>
      {options.map(({ id, label, n }) => {
        const on = id === value;
        return (
          <Pressable
            key={String(id)}
            role="tab"
            aria-selected={on}
            onPress={() => onChange(id)}
            style={[styles.segment, wraps && styles.wide, on && { backgroundColor: c.surface }]}
          >
            <T
              v="small"
              center
              numberOfLines={2}
              color={on ? c.ink : c.muted}
              style={on ? styles.chosen : styles.text}
            >
              {n == null ? label : `${label} ${fa(n)}`}
            </T>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  track: {
    flexDirection: 'row',
    flexShrink: 1,
    width: '100%',
    gap: 3,
    padding: 3,
    borderRadius: radius.sm,
  },
  wrap: { flexWrap: 'wrap' },
  segment: {
    flex: 1,
    minHeight: 38,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    paddingHorizontal: 4,
  },
  wide: { flexBasis: 104 },
  text: { lineHeight: 19 },
  chosen: { lineHeight: 19, fontFamily: font.bold },
});
