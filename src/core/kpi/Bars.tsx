import { StyleSheet, View } from 'react-native';
import {
  clamp,
  Figure,
  LARGEST_FONT,
  Swatch,
  scaleTop,
  sum,
  TouchSurface,
  textWidth,
  tickText,
  useSelection,
} from '@/core/charts';
import { num } from '@/core/format';
import { useWidth } from '@/core/layout';
import { figure } from '@/core/reads';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';

const styles = StyleSheet.create({
  chart: { gap: space.s2 },
  row: { flexDirection: 'row', alignItems: 'center' },
  header: { flexWrap: 'wrap', minHeight: 22, columnGap: space.s3 },
  item: { gap: 4, maxWidth: '100%' },
  name: { flexShrink: 1 },
  scale: { gap: 4 },
  topLine: { flex: 1, height: 1 },
  small: { fontSize: 10, lineHeight: 14 },
  plot: { flexDirection: 'row', borderBottomWidth: 1 },
  column: { flex: 1, flexDirection: 'column-reverse' },
  top: { borderTopStartRadius: 3, borderTopEndRadius: 3 },
  under: { marginTop: 1 },
  label: { flex: 1 },
  spread: { justifyContent: 'space-between' },
  faded: { opacity: 0.45 },
});

export interface BarSeries {
  name: string;
  /** By label. */
  values: readonly (number | null | undefined)[];
}

interface BarsProps {
  /** One for each column, usually days. */
  labels: readonly string[];
  series: readonly BarSeries[];
  height?: number;
}

/** Columns of stacked series; a tap tells a column's figures in place of the sums. */
export function Bars({ labels, series, height = 120 }: BarsProps) {
  const { c } = useTheme();
  const selection = useSelection(labels.length);
  const { selected } = selection;

  const color = (i: number) => c.series[i % c.series.length] as string;
  const figures = series.map(({ values }) => labels.map((_, at) => figure(values[at]) ?? 0));
  const totals = labels.map((_, at) => sum(figures.map((values) => values[at])));
  const top = scaleTop(totals);

  return (
    <View style={styles.chart}>
      <View style={[styles.row, styles.header]}>
        <T v="xs" bold>
          {selected === undefined ? 'مجموع' : labels[selected]}
        </T>
        {series.map(({ name }, i) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: names may repeat
          <View key={i} style={[styles.row, styles.item]}>
            <Swatch color={color(i)} />
            <T v="xs" muted style={styles.name}>
              {`${name} ${num(selected === undefined ? sum(figures[i] ?? []) : figures[i]?.[selected])}`}
            </T>
          </View>
        ))}
        {selected !== undefined && series.length > 1 && (
          <T v="xs" muted>
            {`\u200f| ${num(totals[selected])}`}
          </T>
        )}
      </View>
      <View>
        <View style={[styles.row, styles.scale]}>
          <View style={[styles.topLine, { backgroundColor: c.line2 }]} />
          <Figure v="xs" muted style={styles.small}>
            {tickText(top, num)}
          </Figure>
        </View>
        <View>
          <View
            style={[
              styles.plot,
              { height: height + 1, gap: labels.length > 40 ? 1 : 2, borderBottomColor: c.line },
            ]}
          >
            {labels.map((_, at) => (
              <Column
                // biome-ignore lint/suspicious/noArrayIndexKey: a column is its position
                key={at}
                parts={figures.map((values, i) => ({
                  series: i,
                  color: color(i),
                  height: ((values[at] ?? 0) / top) * height,
                }))}
                faded={selected !== undefined && selected !== at}
              />
            ))}
          </View>
          {labels.length > 0 && (
            <TouchSurface
              count={labels.length}
              selection={selection}
              indexAt={(share) => clamp(Math.floor(share * labels.length), 0, labels.length - 1)}
              describe={(at) => `${labels[at]}: ${num(totals[at])}`}
              label={series.map(({ name }) => name).join('، ')}
            />
          )}
        </View>
      </View>
      <Labels labels={labels} />
    </View>
  );
}

interface Part {
  series: number;
  color: string;
  height: number;
}

/** Stacked from the bottom up. However small a part is, it shows. */
function Column({ parts, faded }: { parts: readonly Part[]; faded: boolean }) {
  const present = parts.filter(({ height }) => height !== 0);
  const top = present.at(-1);
  return (
    <View style={[styles.column, faded && styles.faded]}>
      {present.map((part) => (
        <View
          key={part.series}
          style={[
            part === top ? styles.top : styles.under,
            {
              height: Math.max(2, part === top ? part.height : part.height - 1),
              backgroundColor: part.color,
            },
          ]}
        />
      ))}
    </View>
  );
}

/** All of a few labels, each under its column, if their words fit there; else the first, the middle and the last. */
function Labels({ labels }: { labels: readonly string[] }) {
  const [width, onLayout] = useWidth();
  const last = labels.length - 1;
  const words = labels.flatMap((label) => label.split(' '));
  // in smaller type than the texts that `textWidth` is made for
  const all = last < 8 && 0.8 * textWidth(words, 2) * labels.length <= width;
  const shown = all ? labels.map((_, at) => at) : [...new Set([0, Math.floor(last / 2), last])];
  return (
    <View style={[styles.row, !all && styles.spread]} onLayout={onLayout}>
      {shown.map((at) => (
        <T
          key={at}
          v="xs"
          muted
          center
          numberOfLines={all ? 2 : 1}
          maxFontSizeMultiplier={LARGEST_FONT}
          style={[styles.small, all && styles.label]}
        >
          {labels[at]}
        </T>
      ))}
    </View>
  );
}
