import { StyleSheet, View } from 'react-native';
import { clamp } from '@/core/charts';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { scoreTone } from '@/evaluation/scores';

interface ScoreRowProps {
  label: string;
  /** Evaluations. */
  n: number;
  avg: number | null | undefined;
  chosen?: boolean;
  onPress?: () => void;
}

/** Somebody's average, as a number and a bar. */
export function ScoreRow({ label, n, avg, chosen = false, onPress }: ScoreRowProps) {
  const { c, tone } = useTheme();
  const color = tone(scoreTone(avg)).fg;
  const content = (
    <>
      <Row>
        <T bold={chosen} numberOfLines={2} style={styles.label}>
          {label}
        </T>
        <T v="small" muted color={n > 0 ? undefined : c.amber}>
          {n > 0 ? `${fa(n)} ارزیابی` : 'بدون ارزیابی'}
        </T>
        <T bold muted={avg == null} color={avg == null ? undefined : color}>
          {avg == null ? '—' : fa(avg)}
        </T>
      </Row>
      {avg != null && (
        <View style={[styles.track, { backgroundColor: c.line2 }]}>
          <View style={[styles.bar, { width: `${clamp(avg, 0, 100)}%`, backgroundColor: color }]} />
        </View>
      )}
    </>
  );
  if (!onPress) return <View style={styles.row}>{content}</View>;
  return (
    <Press
      role="button"
      aria-selected={chosen}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        chosen && { backgroundColor: c.blueSoft },
        pressed && styles.pressed,
      ]}
    >
      {content}
    </Press>
  );
}

const HEIGHT = 6;

const styles = StyleSheet.create({
  row: {
    minHeight: space.tap,
    justifyContent: 'center',
    gap: space.s1,
    paddingVertical: space.s1,
    paddingHorizontal: space.s2,
    borderRadius: radius.sm,
  },
  pressed: { opacity: 0.7 },
  label: { flex: 1 },
  track: { height: HEIGHT, borderRadius: radius.pill },
  bar: { height: HEIGHT, borderRadius: radius.pill },
});
