import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme';
import { type MeterTone, toneColor } from './progress';

interface MeterProps {
  /** The filled share, 0 to 1. */
  frac?: number | null;
  tone?: MeterTone;
}

export function Meter({ frac, tone }: MeterProps) {
  const { c } = useTheme();
  return <Track frac={frac} height={6} color={tone ? toneColor(c, tone) : c.blue} />;
}

/** A rounded bar, filled from the start edge. */
export function Track({ frac, height, color }: { frac?: number | null; height: number; color?: string }) {
  const { c } = useTheme();
  const shape = { height, borderRadius: height / 2 };
  const filled = Math.max(0, Math.min(1, frac || 0));
  return (
    <View style={[styles.track, shape, { backgroundColor: c.line2 }]}>
      <View style={[shape, { width: `${100 * filled}%`, backgroundColor: color }]} />
    </View>
  );
}

const styles = StyleSheet.create({ track: { overflow: 'hidden' } });
