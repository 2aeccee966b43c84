import { createElement } from 'react';
import { I18nManager, StyleSheet, View } from 'react-native';
import { num } from '@/core/format';
import { useWidth } from '@/core/layout';
import { T } from '@/core/text';
import { font, space, useTheme } from '@/core/theme';
import { drawnSeries } from './drawnSeries';
import { Figure } from './Figure';
import { Legend, LineKey } from './Legend';
import type { LineDrawingProps } from './LineDrawing';
import {
  type LineSeries,
  lastIndex,
  lineTicks,
  mirrored,
  nearestPoint,
  placeIn,
  shownLabels,
} from './lineGeometry';
import { tickText } from './niceTicks';
import { Tip, TipRow, TipTitle } from './Tip';
import { TouchSurface } from './TouchSurface';
import { useSelection } from './useSelection';
import { clamp, type Format, isNumber, LARGEST_FONT, textWidth, type Value } from './values';

const BUBBLE = 110;

const styles = StyleSheet.create({
  chart: { gap: space.s3 },
  row: { flexDirection: 'row' },
  plot: { flex: 1, minWidth: 0 },
  bubble: { position: 'absolute', width: BUBBLE, paddingHorizontal: 5, pointerEvents: 'none' },
  latest: { paddingHorizontal: 3, borderRadius: 4 },
  labels: { height: 22, marginTop: 4 },
  label: { position: 'absolute', fontSize: 10.5, lineHeight: 16, textAlign: 'center' },
  selected: { fontFamily: font.bold },
  tick: { position: 'absolute', start: 0, end: 0, paddingHorizontal: 6, fontSize: 10.5, lineHeight: 14 },
});

/** The vector library is loaded with the first line chart that is drawn, not with every screen that has a chart. */
function Drawing(props: LineDrawingProps) {
  return createElement((require('./LineDrawing') as typeof import('./LineDrawing')).LineDrawing, props);
}

interface LineChartProps {
  labels: readonly string[];
  series: readonly LineSeries[];
  target?: Value;
  targetLabel?: string;
  /** The first point of a period that still runs. */
  partial?: Value;
  partialNote?: string;
  height?: number;
  format?: Format;
  accessibilityLabel?: string;
}

/** Series over days, weeks or months; time runs from the start edge, and a tap tells a point's values. */
export function LineChart({
  labels,
  series: given,
  target,
  targetLabel = 'هدف',
  partial,
  partialNote,
  height = 170,
  format = num,
  accessibilityLabel,
}: LineChartProps) {
  const { c } = useTheme();
  const [width, onLayout] = useWidth();
  const count = labels.length;
  const selection = useSelection(count);
  const { selected } = selection;

  const series = drawnSeries(given, c);
  const lead = Math.max(
    0,
    series.findIndex(({ main }) => main),
  );
  const leadValues = series[lead]?.values ?? [];
  const last = lastIndex(leadValues, count);
  const latest = leadValues[last];
  const running = isNumber(partial) && partial > 0 && partial < count ? partial : undefined;

  const ticks = lineTicks(series, target, height);
  const tickTexts = ticks.map((tick) => tickText(tick, format));
  const place = placeIn(count, width, height, ticks.at(-1) as number);
  const labelWidth = clamp(textWidth(labels, 12), 44, 110);

  const targetMark = { color: c.ink, dashed: true, opacity: 0.6 };
  const note = selected !== undefined && selected === running && partialNote ? ` (${partialNote})` : '';
  const valueText = (value: Value) => (isNumber(value) ? format(value) : '—');

  return (
    <View style={styles.chart}>
      {(series.length > 1 || isNumber(target)) && (
        <Legend
          items={[
            ...series.map(({ name, color, dashed, opacity }) => ({
              label: name,
              line: true,
              color,
              dashed,
              opacity,
            })),
            ...(isNumber(target)
              ? [{ label: `${targetLabel} ${format(target)}`, line: true, ...targetMark }]
              : []),
          ]}
        />
      )}
      <View style={styles.row}>
        <View style={styles.plot} onLayout={onLayout}>
          <View style={{ height }}>
            {width > 0 && (
              <>
                <Drawing
                  width={width}
                  height={height}
                  count={count}
                  series={series}
                  lead={lead}
                  last={last}
                  ticks={ticks}
                  target={target}
                  partial={running}
                  selected={selected}
                  place={I18nManager.isRTL ? mirrored(place, width) : place}
                />
                {selected === undefined && isNumber(latest) && (
                  <Bubble
                    text={format(latest)}
                    x={place.x(last)}
                    y={place.y(latest)}
                    width={width}
                    height={height}
                  />
                )}
                {count > 0 && (
                  <TouchSurface
                    count={count}
                    selection={selection}
                    indexAt={(share) => nearestPoint(count, width, share)}
                    describe={(i) =>
                      `${labels[i]}: ${series.map(({ name, values }) => `${name} ${valueText(values[i])}`).join('، ')}`
                    }
                    label={accessibilityLabel}
                  />
                )}
                {selected !== undefined && (
                  <Tip at={place.x(selected)} chartWidth={width} top={4}>
                    <TipTitle>{labels[selected] + note}</TipTitle>
                    {series.map(({ name, values, color, dashed, opacity }, i) => (
                      <TipRow
                        // biome-ignore lint/suspicious/noArrayIndexKey: names may repeat
                        key={i}
                        mark={<LineKey color={color} dashed={dashed} opacity={opacity} />}
                        value={valueText(values[selected])}
                        label={name}
                      />
                    ))}
                    {isNumber(target) && (
                      <TipRow mark={<LineKey {...targetMark} />} value={format(target)} label={targetLabel} />
                    )}
                  </Tip>
                )}
              </>
            )}
          </View>
          <View style={styles.labels}>
            {width > 0 &&
              shownLabels(count, width, labelWidth).map((i) => (
                <T
                  key={i}
                  v="xs"
                  muted
                  center
                  numberOfLines={1}
                  maxFontSizeMultiplier={LARGEST_FONT}
                  style={[
                    styles.label,
                    { width: labelWidth, start: clamp(place.x(i) - labelWidth / 2, 0, width - labelWidth) },
                    i === selected && styles.selected,
                  ]}
                >
                  {labels[i]}
                </T>
              ))}
          </View>
        </View>
        <View style={{ height, width: clamp(textWidth(tickTexts, 16), 32, 96) }}>
          {ticks.map((tick, i) => (
            <Figure
              key={tick}
              v="xs"
              muted
              tabular
              style={[styles.tick, { top: clamp(place.y(tick) - 8, 0, height - 14) }]}
            >
              {tickTexts[i] as string}
            </Figure>
          ))}
        </View>
      </View>
    </View>
  );
}

interface BubbleProps {
  text: string;
  x: number;
  y: number;
  width: number;
  height: number;
}

/** The latest value, above its point, or under it at the top of the plot; near a side the text keeps to that side. */
function Bubble({ text, x, y, width, height }: BubbleProps) {
  const { c } = useTheme();
  const start = x - BUBBLE / 2;
  return (
    <View
      style={[
        styles.bubble,
        {
          start: clamp(start, 0, Math.max(0, width - BUBBLE)),
          top: clamp(y < 22 ? y + 8 : y - 26, 0, height - 22),
          alignItems: start + BUBBLE > width ? 'flex-end' : start < 0 ? 'flex-start' : 'center',
        },
      ]}
    >
      {/* lines pass behind it */}
      <Figure v="xs" bold style={[styles.latest, { backgroundColor: `${c.surface}cc` }]}>
        {text}
      </Figure>
    </View>
  );
}
