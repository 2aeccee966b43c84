import { Pressable, StyleSheet, View } from 'react-native';
import { fa, num } from '@/core/format';
import { useWidth } from '@/core/layout';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { catColor } from './categories';
import { Figure } from './Figure';
import { Tip, TipRow } from './Tip';
import { useSelection } from './useSelection';
import { clamp, type Format, LARGEST_FONT, scaleTop, sum, type Value } from './values';

const styles = StyleSheet.create({
  chart: { gap: 6 },
  // the tip stands above the bars
  plot: { paddingTop: 34 },
  slots: { flexDirection: 'row', borderBottomWidth: 1 },
  slot: { flex: 1, justifyContent: 'flex-end', alignItems: 'center' },
  value: { fontSize: 11.5, lineHeight: 20 },
  bar: { borderTopStartRadius: 4, borderTopEndRadius: 4 },
  faded: { opacity: 0.5 },
  pressed: { opacity: 0.7 },
  labels: { flexDirection: 'row' },
  label: { flex: 1 },
  caption: { fontSize: 10.5 },
});

interface HistogramProps {
  /** One for each bucket. */
  labels: readonly string[];
  values: readonly Value[];
  height?: number;
  format?: Format;
  /** Given the bucket; without it a tap tells the bucket's share. */
  onPress?: (index: number) => void;
  /** Buckets in the second colour. */
  emphasis?: readonly number[];
  /** A word after the values where they are told in full. */
  unit?: string;
  /** A caption under the labels. */
  axisLabel?: string;
  accessibilityLabel?: string;
}

/** How many fall into each bucket. */
export function Histogram({
  labels,
  values: given,
  height = 120,
  format = num,
  onPress,
  emphasis = [],
  unit,
  axisLabel,
  accessibilityLabel,
}: HistogramProps) {
  const { c } = useTheme();
  const [width, onLayout] = useWidth();
  const { selected, select, toggle, leave } = useSelection(given.length);
  const values = given.map((value) => value ?? 0);
  const slot = values.length ? width / values.length : 0;
  const top = scaleTop(values);
  const told = (value: number) => (unit ? `${format(value)} ${unit}` : format(value));
  const chosen = selected === undefined ? undefined : values[selected];

  return (
    <View role="group" aria-label={accessibilityLabel} style={styles.chart} onLayout={onLayout}>
      <View style={styles.plot}>
        <View style={[styles.slots, { height: height + 22, borderColor: c.line }]}>
          {values.map((value, i) => (
            <Pressable
              // biome-ignore lint/suspicious/noArrayIndexKey: a bucket is its position
              key={i}
              role="button"
              aria-label={`${labels[i]}: ${told(value)}`}
              onPress={() => (onPress ?? toggle)(i)}
              onHoverIn={() => select(i)}
              onHoverOut={() => leave(i)}
              style={({ pressed }) => [styles.slot, pressed && styles.pressed]}
            >
              <Figure v="xs" bold tabular style={styles.value}>
                {format(value)}
              </Figure>
              <View
                style={[
                  styles.bar,
                  {
                    width: clamp(0.56 * slot, 12, 44),
                    height: value ? Math.max(3, (value / top) * height) : 0,
                    backgroundColor: catColor(c, emphasis.includes(i) ? 1 : 0),
                  },
                  selected !== undefined && selected !== i && styles.faded,
                ]}
              />
            </Pressable>
          ))}
        </View>
        {selected !== undefined && chosen !== undefined && width > 0 && (
          <Tip centred compact at={(selected + 0.5) * slot} chartWidth={width} width={300}>
            <TipRow
              value={told(chosen)}
              label={`${axisLabel ? `${axisLabel}: ` : ''}${labels[selected]}، ${fa(Math.round((chosen / (sum(values) || 1)) * 100))}٪ از همه`}
            />
          </Tip>
        )}
      </View>
      <View style={styles.labels}>
        {labels.map((label, i) => (
          <T
            // biome-ignore lint/suspicious/noArrayIndexKey: a bucket is its position
            key={i}
            v="xs"
            muted
            center
            numberOfLines={1}
            maxFontSizeMultiplier={LARGEST_FONT}
            bold={selected === i}
            style={styles.label}
          >
            {label}
          </T>
        ))}
      </View>
      {axisLabel && (
        <T v="xs" muted center style={styles.caption}>
          {axisLabel}
        </T>
      )}
    </View>
  );
}
