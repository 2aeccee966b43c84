import { StyleSheet, View } from 'react-native';
import { Press } from '@/core/press';
import { space, useTheme } from '@/core/theme';
import { toneOf } from '@/records/looks';
import { COLOUR_FA } from '../parts';

interface ColourChoiceProps {
  tone: string;
  on: boolean;
  onPress: () => void;
}

export function ColourChoice({ tone, on, onPress }: ColourChoiceProps) {
  const { c, tone: colours } = useTheme();
  const name = toneOf(tone);
  const { fg, bg } = colours(name);
  return (
    <Press
      role="radio"
      aria-checked={on}
      aria-label={COLOUR_FA[name]}
      onPress={onPress}
      style={[
        styles.swatch,
        { backgroundColor: bg, borderColor: on ? c.ink : c.line, borderWidth: on ? 2 : 1 },
      ]}
    >
      <View style={[styles.dot, { backgroundColor: fg }]} />
    </Press>
  );
}

const styles = StyleSheet.create({
  swatch: {
    width: space.tap,
    height: space.tap,
    borderRadius: space.tap / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 16, height: 16, borderRadius: 8 },
});
