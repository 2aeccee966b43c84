import { ActivityIndicator, StyleSheet } from 'react-native';
import { Press } from '@/core/press';
import { Icon, type IconName } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';

export interface IconButtonProps {
  icon: IconName;
  /** Spoken, not drawn. */
  label: string;
  onPress: () => unknown;
  small?: boolean;
  disabled?: boolean;
  /** Shows a spinner and takes no press. */
  busy?: boolean;
}

export function IconButton({ icon, label, onPress, small, disabled, busy = false }: IconButtonProps) {
  const { c } = useTheme();
  const side = small ? 36 : space.tap;
  return (
    <Press
      role="button"
      aria-label={label}
      aria-busy={busy}
      disabled={disabled || busy}
      onPress={onPress}
      hitSlop={small ? 4 : undefined}
      style={({ pressed }) => [
        styles.button,
        { width: side, height: side, borderColor: c.line, backgroundColor: c.surface },
        pressed && styles.pressed,
        disabled && styles.disabled,
      ]}
    >
      {busy ? <ActivityIndicator size="small" color={c.blue} /> : <Icon name={icon} color={c.ink} />}
    </Press>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderRadius: radius.sm },
  pressed: { opacity: 0.7 },
  disabled: { opacity: 0.4 },
});
