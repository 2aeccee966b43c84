import { StyleSheet } from 'react-native';
import { Press } from '@/core/press';
import { Icon, type IconName } from '@/core/text';
import { radius, useTheme } from '@/core/theme';

interface ToolButtonProps {
  icon: IconName;
  /** Spoken, not drawn. */
  label: string;
  on?: boolean;
  color?: string;
  onPress: () => void;
}

export function ToolButton({ icon, label, on = false, color, onPress }: ToolButtonProps) {
  const { c } = useTheme();
  return (
    <Press
      role="button"
      aria-label={label}
      aria-selected={on}
      hitSlop={4}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        on && { backgroundColor: c.blueSoft },
        pressed && styles.pressed,
      ]}
    >
      <Icon name={icon} size={18} color={color} />
    </Press>
  );
}

const styles = StyleSheet.create({
  button: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.sm,
  },
  pressed: { opacity: 0.6 },
});
