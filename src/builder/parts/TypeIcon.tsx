import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/core/text';
import { radius, useTheme } from '@/core/theme';
import { iconOf, type TypeLook, toneOf } from '@/records/looks';

/** Stands for an icon that this build lacks. */
export const typeIconName = (icon: string | null | undefined): IconName => iconOf(icon, 'shape-outline');

export function TypeIcon({ icon, colour, size = 40 }: TypeLook & { size?: number }) {
  const { fg, bg } = useTheme().tone(toneOf(colour));
  return (
    <View style={[styles.tile, { width: size, height: size, backgroundColor: bg }]}>
      <Icon name={typeIconName(icon)} size={Math.round(size * 0.55)} color={fg} />
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', justifyContent: 'center', borderRadius: radius.md },
});
