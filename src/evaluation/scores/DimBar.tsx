import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { clamp } from '@/core/charts';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { pctTone } from './tones';

export interface DimRow {
  key: string;
  label: string;
  /** 0 to 100. */
  pct: number | null | undefined;
  /** What it is compared with, such as the company's average. */
  ref?: number | null;
  weight?: number | null;
}

interface DimBarProps {
  row: DimRow;
  /** What the mark stands for. */
  refLabel: string;
  onPress?: () => void;
  selected: boolean;
}

const inRange = (pct: number | null | undefined) => (pct == null ? null : clamp(pct, 0, 100));

/** What is known of one dimension, with a mark where others stand. */
export function DimBar({ row: { label, weight, ...row }, refLabel, onPress, selected }: DimBarProps) {
  const { c, tone } = useTheme();
  const pct = inRange(row.pct);
  const ref = inRange(row.ref);
  const color = pct === null ? c.line : tone(pctTone(pct)).fg;
  const content = (
    <>
      <Row>
        <Row style={styles.label}>
          <T v="small" bold={selected} color={onPress && c.blue} numberOfLines={1} style={styles.shrink}>
            {selected ? `▸ ${label}` : label}
          </T>
          {weight != null && <T v="xs" muted>{`وزن ${fa(weight)}`}</T>}
        </Row>
        {ref !== null && <T v="xs" muted>{`${refLabel} ${whole(ref)}`}</T>}
        <T v="small" bold={pct !== null} muted={pct === null} color={pct === null ? undefined : color}>
          {pct === null ? '—' : whole(pct)}
        </T>
      </Row>
      <View style={[styles.track, { backgroundColor: c.line2 }]}>
        {pct !== null && <View style={[styles.fill, { width: `${pct}%`, backgroundColor: color }]} />}
        {ref !== null && <View style={[styles.mark, { start: `${ref}%`, backgroundColor: c.ink }]} />}
      </View>
    </>
  );
  const name = `${label}: ${pct === null ? 'بدون امتیاز' : `${fa(pct)}٪`}`;
  if (!onPress)
    return (
      <View accessible aria-label={name} style={styles.box}>
        {content}
      </View>
    );
  return (
    <Press
      role="button"
      aria-label={name}
      aria-selected={selected}
      onPress={onPress}
      style={({ pressed }): StyleProp<ViewStyle> => [styles.box, styles.tap, pressed && styles.pressed]}
    >
      {content}
    </Press>
  );
}

const whole = (pct: number) => `${fa(Math.round(pct))}٪`;

const HEIGHT = 10;

const styles = StyleSheet.create({
  box: { gap: space.s1 },
  tap: { minHeight: space.tap, justifyContent: 'center' },
  pressed: { opacity: 0.7 },
  label: { flex: 1 },
  shrink: { flexShrink: 1 },
  // not clipped: the mark is higher
  track: { height: HEIGHT, borderRadius: radius.pill },
  fill: { height: HEIGHT, borderRadius: radius.pill },
  mark: { position: 'absolute', top: -3, bottom: -3, width: 3, marginStart: -1.5, borderRadius: 1 },
});
