import { StyleSheet, View } from 'react-native';
import { num } from '@/core/format';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { Figure } from './Figure';
import { Tappable } from './Tappable';
import { useSelection } from './useSelection';
import { scaleTop, shareOf, textWidth, type Value } from './values';

const styles = StyleSheet.create({
  chart: { gap: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s3, minHeight: 34 },
  cell: { flex: 1, height: 32, justifyContent: 'center' },
  bar: { position: 'absolute', start: 0, top: 0, bottom: 0, borderRadius: radius.sm - 2 },
  label: { paddingHorizontal: 10 },
});

export interface BarListRow {
  key: string;
  label: string;
  value: Value;
  /** The value as it is shown. */
  text?: string;
  /** The label reads from left to right. */
  ltr?: boolean;
}

interface BarListProps {
  rows: readonly BarListRow[];
  /** Given the row's key. */
  onPress?: (key: string) => void;
  color?: string;
  accessibilityLabel?: string;
}

/** Horizontal bars behind their labels. */
export function BarList({ rows: given, onPress, color, accessibilityLabel }: BarListProps) {
  const { c, dark } = useTheme();
  const rows = given.map((row) => ({ ...row, text: row.text ?? num(row.value) }));
  const { selected: over, select, leave } = useSelection(rows.length);
  const top = scaleTop(rows.map(({ value }) => value));
  // as wide as the widest in every row, or each bar would have a scale of its own
  const minWidth = Math.max(
    28,
    1.15 *
      textWidth(
        rows.map(({ text }) => text),
        0,
      ),
  );
  return (
    <View role="group" aria-label={accessibilityLabel} style={styles.chart}>
      {rows.map(({ key, label, value, text, ltr }, i) => (
        <Tappable
          // biome-ignore lint/suspicious/noArrayIndexKey: keys of the server may repeat
          key={i}
          label={`${label}: ${text}`}
          onPress={onPress && (() => onPress(key))}
          onHover={(entered) => (entered ? select(i) : leave(i))}
          hitSlop={3}
          style={styles.row}
        >
          <View style={styles.cell}>
            {!!value && (
              <View
                style={[
                  styles.bar,
                  {
                    width: `${100 * shareOf(value, top)}%`,
                    minWidth: 6,
                    backgroundColor: soft(
                      color ?? (c.series[0] as string),
                      (dark ? 0.32 : 0.2) + (over === i ? 0.1 : 0),
                    ),
                  },
                ]}
              />
            )}
            <T v="small" numberOfLines={1} ltr={ltr} style={styles.label}>
              {label}
            </T>
          </View>
          <Figure v="small" bold tabular style={{ minWidth }}>
            {text}
          </Figure>
          {onPress && <Icon name="chevron-left" size={16} color={over === i ? c.ink : c.muted} />}
        </Tappable>
      ))}
    </View>
  );
}

/** So that the label on the bar stays readable. Only "#rrggbb" can be made transparent. */
const soft = (color: string, alpha: number) =>
  /^#[0-9a-f]{6}$/i.test(color) ? color + Math.round(255 * alpha).toString(16) : color;
