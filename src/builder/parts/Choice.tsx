import { StyleSheet, View } from 'react-native';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';

interface ChoiceProps {
  on: boolean;
  label: string;
  hint?: string;
  /** The hint is a refusal. */
  warn?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** One of a few; with a word about it, where it needs one. */
export function Choice({ on, label, hint, warn, disabled, onPress }: ChoiceProps) {
  const { c } = useTheme();
  return (
    <Press
      role="radio"
      aria-checked={on}
      aria-label={label}
      disabled={disabled || on}
      onPress={onPress}
      style={styles.row}
    >
      <Icon
        name={on ? 'radiobox-marked' : 'radiobox-blank'}
        color={on ? c.blue : disabled ? c.line : c.muted}
      />
      <View style={styles.texts}>
        <T muted={disabled && !on}>{label}</T>
        {!!hint && (
          <T v="xs" muted color={warn ? c.amber : undefined}>
            {hint}
          </T>
        )}
      </View>
    </Press>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s2, minHeight: space.tap, paddingVertical: space.s2 },
  texts: { flex: 1 },
});
