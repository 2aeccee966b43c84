import { StyleSheet } from 'react-native';
import { Press } from '@/core/press';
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
    <Press
      role="button"
      aria-label={label}
      disabled={disabled}
      onPress={onPress}
      hitSlop={space.s2}
      style={({ pressed }) => [styles.button, { opacity: disabled ? 0.35 : pressed ? 0.6 : 1 }]}
    >
      <Icon name={icon} size={22} color={c.ink} />
    </Press>
  );
}

const styles = StyleSheet.create({ button: { padding: space.s2 } });
