import { ActivityIndicator, StyleSheet } from 'react-native';
import { Press } from '@/core/press';
import { Icon } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';

export interface DoneButtonProps {
  onPress: () => unknown;
  busy: boolean;
  /** What is closed, for the spoken label. */
  what: string;
}

/** Closes a row's task. */
export function DoneButton({ onPress, busy, what }: DoneButtonProps) {
  const { c } = useTheme();
  return (
    <Press
      role="button"
      aria-label={what ? `انجام شد: ${what}` : 'انجام شد'}
      aria-busy={busy}
      disabled={busy}
      onPress={onPress}
      style={({ pressed }) => [styles.circle, { borderColor: c.line }, pressed && styles.pressed]}
    >
      {busy ? <ActivityIndicator size="small" color={c.green} /> : <Icon name="check" color={c.green} />}
    </Press>
  );
}

const styles = StyleSheet.create({
  circle: {
    width: space.tap,
    height: space.tap,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.pill,
  },
  pressed: { opacity: 0.6 },
});
