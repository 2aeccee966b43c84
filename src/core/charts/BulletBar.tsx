import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme';
import { isNumber, shareOf, type Value } from './values';

const styles = StyleSheet.create({
  bar: { justifyContent: 'center' },
  track: { overflow: 'hidden' },
  mark: { position: 'absolute', width: 2, marginStart: -1, borderRadius: 1 },
  ring: {
    position: 'absolute',
    top: 0,
    width: 8,
    height: 8,
    marginStart: -4,
    borderWidth: 2,
    borderRadius: 4,
  },
});

interface BulletBarProps {
  value?: Value;
  target?: Value;
  /** Where the value should stand by now. */
  expected?: Value;
  /** What others reach. */
  reference?: Value;
  /** The end of the scale; a little beyond the largest of the four when not given. */
  max?: Value;
  color?: string;
  height?: number;
  accessibilityLabel?: string;
}

/** One value against its target. */
export function BulletBar({
  value,
  target,
  expected,
  reference,
  max,
  color,
  height = 8,
  accessibilityLabel,
}: BulletBarProps) {
  const { c } = useTheme();
  const largest = Math.max(...[value, target, expected, reference].map((number) => number ?? 0));
  const top = max ?? (1.08 * largest || 1);
  const place = (number: Value) => `${100 * shareOf(number, top)}%` as const;
  return (
    <View
      accessible={accessibilityLabel !== undefined}
      role="img"
      aria-label={accessibilityLabel}
      style={[styles.bar, { height: height + 12 }]}
    >
      <View style={[styles.track, { height, borderRadius: height / 2, backgroundColor: c.line2 }]}>
        {!!value && (
          <View
            style={{
              width: place(value),
              height,
              borderRadius: height / 2,
              backgroundColor: color ?? c.series[0],
            }}
          />
        )}
      </View>
      {isNumber(expected) && expected !== target && (
        <View
          style={[
            styles.mark,
            { start: place(expected), top: 5, height: height + 4, backgroundColor: c.muted, opacity: 0.7 },
          ]}
        />
      )}
      {isNumber(target) && (
        <View style={[styles.mark, { start: place(target), top: 1, bottom: 1, backgroundColor: c.ink }]} />
      )}
      {isNumber(reference) && (
        <View
          style={[styles.ring, { start: place(reference), borderColor: c.muted, backgroundColor: c.surface }]}
        />
      )}
    </View>
  );
}
