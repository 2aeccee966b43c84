import { Pressable, StyleSheet } from 'react-native';
import { Icon, type IconName } from '@/core/text';
import { space, useTheme } from '@/core/theme';

interface HeaderIconProps {
  icon: IconName;
  /** Spoken, not drawn. */
  label: string;
  onPress: () => void;
  disabled?: boolean;
}

export function HeaderIcon({ icon, label, onPress, disabled = false }: HeaderIconProps) {
  const { c } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={label}
      disabled={disabled}
      onPress={onPress}
      hitSlop={space.s2}
      style={({ pressed }) => [styles.button, { opacity: disabled ? 0.35 : pressed ? 0.6 : 1 }]}
    >
      <Icon name={icon} size={22} color={c.ink} />
    </Pressable>
  );
}

const styles = StyleSheet.create({ button: { padding: space.s2 } });
