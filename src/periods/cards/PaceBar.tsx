import { StyleSheet, View } from 'react-native';
import { type MeterTone, Track, toneColor } from '@/core/kpi';
import { useTheme } from '@/core/theme';

interface PaceBarProps {
  /** What is done, and what is expected by now: shares of the whole. */
  frac?: number | null;
  expected?: number | null;
  tone: MeterTone;
}

/** A progress bar with a mark where it should stand today. */
export function PaceBar({ frac, expected, tone }: PaceBarProps) {
  const { c } = useTheme();
  const due = Math.max(0, Math.min(1, expected || 0));
  return (
    <View style={styles.box}>
      <Track frac={frac} height={8} color={toneColor(c, tone)} />
      <View style={[styles.mark, { start: `${100 * due}%`, backgroundColor: c.ink }]} />
    </View>
  );
}

const WIDTH = 2;

const styles = StyleSheet.create({
  box: { height: 14, justifyContent: 'center' },
  mark: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    width: WIDTH,
    marginStart: -WIDTH / 2,
    pointerEvents: 'none',
  },
});
