import { StyleSheet, View } from 'react-native';
import { BulletBar, compact, Figure, ROWS_WIDE, rowLabelW, scaleTop } from '@/core/charts';
import { useWidth } from '@/core/layout';
import { Empty } from '@/core/status';
import { beginsLatin, T } from '@/core/text';
import { space } from '@/core/theme';
import { type BulletsBlock, pctOrNone } from '../context';

/** Amounts against their targets, all on one scale. */
export function BulletsView({ b: { items } }: { b: BulletsBlock }) {
  const [width, onLayout] = useWidth();
  if (items.length === 0) return <Empty text="داده‌ای نیست." />;
  const wide = width >= ROWS_WIDE;
  const max = 1.04 * scaleTop(items.flatMap(({ value, target }) => [value, target]));
  return (
    <View style={styles.box} onLayout={onLayout}>
      {width > 0 &&
        items.map(({ label, value, target }, at) => {
          const share = target ? pctOrNone((value ?? 0) / target) : undefined;
          const name = (
            <T
              v="small"
              numberOfLines={1}
              ltr={beginsLatin(label)}
              style={wide ? { width: rowLabelW(width) } : styles.name}
            >
              {label}
            </T>
          );
          const text = (
            <Figure v="xs" tabular muted style={wide && styles.value}>
              {share ? `${compact(value)} از ${compact(target)} | ${share}` : compact(value)}
            </Figure>
          );
          const bar = (
            <BulletBar
              value={value}
              target={target}
              max={max}
              accessibilityLabel={`${label}: ${compact(value)} ریال${
                share ? ` در برابر هدف ${compact(target)} (${share})` : ''
              }`}
            />
          );
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: labels may repeat
            <View key={at}>
              <View style={styles.line}>
                {name}
                {wide && <View style={styles.name}>{bar}</View>}
                {text}
              </View>
              {!wide && bar}
            </View>
          );
        })}
      <T v="xs" muted>
        مبالغ به ریال؛ خط عمودی هدف تا امروز است و همه ردیف‌ها یک مقیاس دارند.
      </T>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: space.s2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s3 },
  name: { flex: 1 },
  value: { width: 168 },
});
