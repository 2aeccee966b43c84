import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme';

const circle = (diameter: number) => ({
  position: 'absolute' as const,
  width: diameter,
  height: diameter,
  borderRadius: diameter / 2,
});

const styles = StyleSheet.create({
  all: { position: 'absolute', inset: 0, overflow: 'hidden', pointerEvents: 'none' },
  high: { ...circle(340), top: -130, start: -110 },
  ring: { ...circle(220), top: 90, end: -120, borderWidth: 26 },
  low: { ...circle(420), bottom: -200, end: -140 },
  small: { ...circle(96), bottom: 130, start: -30 },
});

/** The brand's two colours behind the sign-in card. */
export function Backdrop() {
  const { c, dark } = useTheme();
  return (
    <View aria-hidden style={[styles.all, { opacity: dark ? 0.5 : 1 }]}>
      <View style={[styles.high, { backgroundColor: c.brand, opacity: 0.16 }]} />
      <View style={[styles.ring, { borderColor: c.brandCyan, opacity: 0.22 }]} />
      <View style={[styles.low, { backgroundColor: c.brandCyan, opacity: 0.18 }]} />
      <View style={[styles.small, { backgroundColor: c.brand, opacity: 0.12 }]} />
    </View>
  );
}
