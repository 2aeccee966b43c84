import { StyleSheet, View } from 'react-native';
import { Figure } from '@/core/charts';
import { num } from '@/core/format';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { Track } from './Meter';
import { toneColor, toneOf } from './progress';

const styles = StyleSheet.create({
  rows: { gap: space.s3 },
  row: { gap: 4 },
  texts: { flexDirection: 'row', gap: 8 },
  label: { flex: 1 },
});

/** The value as it is shown, and how far the bar is filled, can be given apart. */
export type HBar = readonly [
  label: string,
  value: number | null | undefined,
  text?: string | null,
  frac?: number | null,
];

export function HBars({ rows }: { rows: readonly HBar[] }) {
  const { c } = useTheme();
  const top = Math.max(1, ...rows.map(([, value]) => value ?? 0));
  return (
    <View style={styles.rows}>
      {rows.map(([label, value, text, frac], i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: labels may repeat
        <View key={i} style={styles.row}>
          <View style={styles.texts}>
            <T v="small" numberOfLines={1} style={styles.label}>
              {label}
            </T>
            <Figure v="small" muted>
              {text ?? (value == null ? '—' : num(value))}
            </Figure>
          </View>
          <Track
            height={8}
            frac={frac ?? (value ?? 0) / top}
            color={frac == null ? c.series[0] : toneColor(c, toneOf(frac))}
          />
        </View>
      ))}
    </View>
  );
}
