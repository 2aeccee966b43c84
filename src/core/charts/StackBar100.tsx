import { type ReactNode, useState } from 'react';
import { type PointerEvent, Pressable, StyleSheet, View } from 'react-native';
import { num } from '@/core/format';
import { useWidth } from '@/core/layout';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { CAT_MAX, catColor } from './categories';
import { Figure } from './Figure';
import { KeyItem, KeyRow, Legend, Swatch } from './Legend';
import { ROWS_WIDE, rowLabelW } from './rows';
import { type StackKey, type StackRow, type StackSegment, shares } from './shares';
import { Tip, TipRow, TipTitle } from './Tip';
import { useSelection } from './useSelection';
import { type Format, sum } from './values';

const GAP = space.s3;
const TOTAL_W = 52;

const styles = StyleSheet.create({
  chart: { gap: GAP },
  rowsWide: { gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  lineWide: { minHeight: 30, gap: GAP },
  lines: { gap: 4 },
  label: { flex: 1 },
  total: { width: TOTAL_W },
  bar: { flexDirection: 'row', gap: 2, height: 10, borderRadius: 4, overflow: 'hidden' },
  barWide: { flex: 1, height: 14 },
  others: { opacity: 0.6 },
  pressed: { opacity: 0.7 },
  faded: { opacity: 0.45 },
  detail: { gap: 4, paddingTop: 4, paddingBottom: 8 },
  entry: { flexShrink: 1 },
  above: { zIndex: 1 },
});

interface StackBar100Props {
  /** The first six get a colour of their own. */
  keys: readonly StackKey[];
  rows: readonly StackRow[];
  /** The name of what the categories leave over. */
  otherLabel?: string;
  /** More about an open row. */
  detail?: (row: StackRow) => ReactNode;
  format?: Format;
  accessibilityLabel?: string;
}

/** How each row divides among the categories; a tap opens a row's breakdown. */
export function StackBar100({
  keys,
  rows,
  otherLabel = 'سایر',
  detail,
  format = num,
  accessibilityLabel,
}: StackBar100Props) {
  const { c } = useTheme();
  const [width, onLayout] = useWidth();
  const { selected: open, toggle } = useSelection(rows.length);
  const wide = width >= ROWS_WIDE;
  const divided = rows.map((row, at) => ({ at, row, ...shares(row, keys, otherLabel) }));
  const rest = divided.some(({ segments }) => segments.some(({ category }) => category === CAT_MAX));
  const named = keys.slice(0, CAT_MAX).map(({ label }) => label);
  return (
    <View role="group" aria-label={accessibilityLabel} style={styles.chart} onLayout={onLayout}>
      <Legend
        items={[
          ...named.map((label, i) => ({ label, color: catColor(c, i) })),
          ...(rest ? [{ label: otherLabel, color: catColor(c, CAT_MAX) }] : []),
        ]}
      />
      {width > 0 && (
        <View style={wide ? styles.rowsWide : styles.chart}>
          {divided.map(({ at, row, segments, total }) => (
            <Row
              key={at}
              row={row}
              segments={segments}
              total={total}
              format={format}
              width={width}
              open={open === at}
              dimmed={open !== undefined && open !== at}
              onPress={() => toggle(at)}
              detail={detail}
            />
          ))}
        </View>
      )}
    </View>
  );
}

interface RowProps extends Pick<StackBar100Props, 'detail'> {
  row: StackRow;
  segments: readonly StackSegment[];
  total: number;
  format: Format;
  width: number;
  open: boolean;
  /** Another row is open. */
  dimmed: boolean;
  onPress: () => void;
}

function Row({ row, segments, total, format, width, open, dimmed, onPress, detail }: RowProps) {
  const { c } = useTheme();
  const [pointed, setPointed] = useState<number>();
  const wide = width >= ROWS_WIDE;
  const labelWidth = rowLabelW(width);
  const withAmount = ({ label, value }: StackSegment) => `${label} (${format(value)})`;

  const tipFor = wide && !open ? segments.findIndex(({ category }) => category === pointed) : -1;
  const tipSegment = segments[tipFor];

  const label = (
    <T
      v="small"
      numberOfLines={1}
      ltr={row.ltr}
      bold={open}
      style={wide ? { width: labelWidth } : styles.label}
    >
      {row.label}
    </T>
  );
  const amount = (
    <Figure v="xs" muted tabular style={wide && styles.total}>
      {format(total)}
    </Figure>
  );
  const bar = (
    <View style={[styles.bar, wide && styles.barWide, total === 0 && { backgroundColor: c.line2 }]}>
      {segments.map(({ category, value }) => (
        <View
          key={category}
          onPointerEnter={({ nativeEvent }: PointerEvent) => {
            if (nativeEvent.pointerType === 'mouse') setPointed(category);
          }}
          onPointerLeave={() => setPointed(undefined)}
          style={[
            { flexGrow: value / total, flexBasis: 0, backgroundColor: catColor(c, category) },
            pointed !== undefined && pointed !== category && styles.faded,
          ]}
        />
      ))}
    </View>
  );

  return (
    <View style={[dimmed && styles.others, tipSegment && styles.above]}>
      <Pressable
        role="button"
        aria-expanded={open}
        aria-label={`${row.label}: ${segments.map(({ label, share }) => `${label} ${share}`).join('، ')}`}
        onPress={onPress}
        hitSlop={wide ? 1 : 5}
        style={({ pressed }) => [
          wide ? [styles.line, styles.lineWide] : styles.lines,
          pressed && styles.pressed,
        ]}
      >
        {wide ? (
          <>
            {label}
            {bar}
            {amount}
          </>
        ) : (
          <>
            <View style={styles.line}>
              {label}
              {amount}
            </View>
            {bar}
          </>
        )}
      </Pressable>
      {tipSegment && (
        <Tip
          centred
          at={
            labelWidth +
            GAP +
            ((sum(segments.slice(0, tipFor).map(({ value }) => value)) + tipSegment.value / 2) / total) *
              (width - labelWidth - TOTAL_W - 2 * GAP)
          }
          chartWidth={width}
          width={220}
          top={30}
        >
          <TipTitle>{row.label}</TipTitle>
          <TipRow
            mark={<Swatch color={catColor(c, tipSegment.category)} />}
            value={tipSegment.share}
            label={withAmount(tipSegment)}
          />
        </Tip>
      )}
      {open && (
        <View style={[styles.detail, wide && { paddingStart: labelWidth + GAP }]}>
          <KeyRow>
            {segments.map((segment) => (
              <KeyItem key={segment.category} mark={<Swatch color={catColor(c, segment.category)} />}>
                <T v="xs" style={styles.entry}>
                  {segment.share}{' '}
                  <T v="xs" muted>
                    {withAmount(segment)}
                  </T>
                </T>
              </KeyItem>
            ))}
          </KeyRow>
          {detail?.(row)}
        </View>
      )}
    </View>
  );
}
