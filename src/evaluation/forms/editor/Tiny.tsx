import { StyleSheet } from 'react-native';
import { Press } from '@/core/press';
import { Icon, type IconName } from '@/core/text';
import { radius, useTheme } from '@/core/theme';

interface TinyProps {
  icon: IconName;
  /** Spoken, not drawn. */
  label: string;
  onPress: () => void;
  disabled?: boolean;
  danger?: boolean;
}

/** A button without a border, for rows that have several. */
export function Tiny({ icon, label, onPress, disabled, danger }: TinyProps) {
  const { c } = useTheme();
  return (
    <Press
      role="button"
      aria-label={label}
      disabled={disabled}
      hitSlop={2}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        pressed && { backgroundColor: c.surface2 },
        disabled && styles.disabled,
      ]}
    >
      <Icon name={icon} color={danger ? c.red : undefined} />
    </Press>
  );
}

const styles = StyleSheet.create({
  button: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: radius.sm },
  disabled: { opacity: 0.35 },
});
