import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { useWidth } from '@/core/layout';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { Figure } from './Figure';
import { KeyItem, KeyLabel, KeyRow } from './Legend';
import { tickText } from './niceTicks';
import { ROWS_WIDE, rowLabelW } from './rows';
import { Tappable } from './Tappable';
import { type Format, isNumber, LARGEST_FONT, shareOf, type Value } from './values';

const TICKS = [0, 0.25, 0.5, 0.75, 1];
const CHEVRON = 16;

const styles = StyleSheet.create({
  chart: { gap: space.s3 },
  key: { width: 10, height: 10, borderRadius: 5 },
  wide: { flexDirection: 'row', alignItems: 'center', gap: space.s3, minHeight: 30 },
  narrow: { gap: 2 },
  heading: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
  label: { flex: 1 },
  values: { width: 64, flexDirection: 'row', alignItems: 'baseline', gap: 6 },
  track: { height: 22, marginHorizontal: 6, justifyContent: 'center' },
  fill: { flex: 1 },
  grid: { position: 'absolute', top: 0, bottom: 0, width: 1 },
  rail: { height: 1 },
  connector: { position: 'absolute', top: 10, height: 2 },
  dot: {
    position: 'absolute',
    top: 5,
    width: 12,
    height: 12,
    marginStart: -6,
    borderWidth: 2,
    borderRadius: 6,
  },
  axis: { flexDirection: 'row', gap: space.s3 },
  ticks: { flex: 1, height: 16, marginHorizontal: 6 },
  tick: { position: 'absolute', width: 32, marginStart: -16, fontSize: 10, lineHeight: 14 },
});

export interface DotPlotRow {
  label: string;
  value?: Value;
  /** What the value is compared with. */
  ref?: Value;
}

interface DotPlotProps {
  rows: readonly DotPlotRow[];
  valueLabel: string;
  refLabel?: string;
  max?: number;
  format?: Format;
  accessibilityLabel?: string;
  /** Given the row's label. */
  onPress?: (label: string) => void;
}

const whole: Format = (value) => fa(Math.round(value));
const percent = (share: number) => `${100 * share}%` as const;

/** Values against reference values, all on one scale. */
export function DotPlot({
  rows,
  valueLabel,
  refLabel,
  max = 100,
  format = whole,
  accessibilityLabel,
  onPress,
}: DotPlotProps) {
  const { c } = useTheme();
  const [width, onLayout] = useWidth();
  const wide = width >= ROWS_WIDE;
  const labelWidth = rowLabelW(width);
  const inRow = { max, wide, labelWidth, format };

  return (
    <View
      accessible={!onPress}
      role={onPress ? 'group' : 'img'}
      aria-label={accessibilityLabel}
      style={styles.chart}
      onLayout={onLayout}
    >
      <KeyRow>
        <KeyItem mark={<View style={[styles.key, { backgroundColor: c.series[0] }]} />}>
          <KeyLabel>{valueLabel}</KeyLabel>
        </KeyItem>
        {refLabel && (
          <KeyItem mark={<View style={[styles.key, { borderWidth: 2, borderColor: c.muted }]} />}>
            <KeyLabel>{refLabel}</KeyLabel>
          </KeyItem>
        )}
      </KeyRow>
      {width > 0 &&
        rows.map((row, i) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: labels may repeat
          <Row key={i} row={row} onPress={onPress} {...inRow} />
        ))}
      {width > 0 && (
        <View style={styles.axis}>
          {wide && <View style={{ width: labelWidth }} />}
          <View style={styles.ticks}>
            {TICKS.map((share) => (
              <T
                key={share}
                v="xs"
                muted
                center
                numberOfLines={1}
                maxFontSizeMultiplier={LARGEST_FONT}
                style={[styles.tick, { start: percent(share) }]}
              >
                {tickText(share * max, format)}
              </T>
            ))}
          </View>
          {wide && <View style={styles.values} />}
          {wide && onPress && <View style={{ width: CHEVRON }} />}
        </View>
      )}
    </View>
  );
}

interface RowProps extends Required<Pick<DotPlotProps, 'max' | 'format'>>, Pick<DotPlotProps, 'onPress'> {
  row: DotPlotRow;
  wide: boolean;
  labelWidth: number;
}

function Row({ row: { label, value, ref }, max, wide, labelWidth, format, onPress }: RowProps) {
  const { c } = useTheme();
  const valueText = isNumber(value) ? format(value) : '—';
  const name = (
    <T
      v="small"
      numberOfLines={1}
      color={onPress && !wide ? c.blue : undefined}
      style={wide ? { width: labelWidth } : styles.label}
    >
      {label}
    </T>
  );
  const figures = (
    <>
      <Figure v="small" bold tabular={wide}>
        {valueText}
      </Figure>
      {isNumber(ref) && (
        <Figure v="xs" muted>
          {format(ref)}
        </Figure>
      )}
    </>
  );
  const track = <Track value={value} reference={ref} max={max} wide={wide} />;
  return (
    <Tappable
      role="link"
      label={onPress && `${label}: ${valueText}`}
      onPress={onPress && (() => onPress(label))}
      hitSlop={6}
      style={wide ? styles.wide : styles.narrow}
    >
      {wide ? (
        <>
          {name}
          {track}
          <View style={styles.values}>{figures}</View>
          {onPress && <Icon name="chevron-left" size={CHEVRON} color={c.blue} />}
        </>
      ) : (
        <>
          <View style={styles.heading}>
            {name}
            {figures}
          </View>
          {track}
        </>
      )}
    </Tappable>
  );
}

interface TrackProps {
  value: Value;
  reference: Value;
  max: number;
  wide: boolean;
}

function Track({ value, reference, max, wide }: TrackProps) {
  const { c } = useTheme();
  const [from = 0, to = 0] = [shareOf(value, max), shareOf(reference, max)].sort((a, b) => a - b);
  return (
    <View style={[styles.track, wide && styles.fill]}>
      {wide ? (
        TICKS.map((tick) => (
          <View
            key={tick}
            style={[styles.grid, { start: percent(tick), backgroundColor: tick ? c.line2 : c.line }]}
          />
        ))
      ) : (
        <View style={[styles.rail, { backgroundColor: c.line }]} />
      )}
      {isNumber(value) && isNumber(reference) && (
        <View
          style={[
            styles.connector,
            { start: percent(from), width: percent(to - from), backgroundColor: c.line },
          ]}
        />
      )}
      {isNumber(reference) && (
        <View
          style={[
            styles.dot,
            { start: percent(shareOf(reference, max)), borderColor: c.muted, backgroundColor: c.surface },
          ]}
        />
      )}
      {isNumber(value) && (
        <View
          style={[
            styles.dot,
            { start: percent(shareOf(value, max)), borderColor: c.surface, backgroundColor: c.series[0] },
          ]}
        />
      )}
    </View>
  );
}
