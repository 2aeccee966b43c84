import { StyleSheet } from 'react-native';
import { Press } from '@/core/press';
import { Icon, type IconName, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';

interface ActProps {
  icon: IconName;
  label: string;
  /** Without it, the button tells what was done. */
  onPress?: () => void;
  /** Marked, to be sent later. */
  on?: boolean;
  busy?: boolean;
  /** Red takes something away. */
  tone?: 'blue' | 'red';
}

/** The small button at the end of a doctor's row. */
export function Act({ icon, label, onPress, on = false, busy = false, tone = 'blue' }: ActProps) {
  const { c, tone: toneOf } = useTheme();
  const { fg, bg } = toneOf(tone);
  return (
    <Press
      role="button"
      action={`${label} ${on}`}
      aria-selected={on}
      aria-busy={busy}
      disabled={busy || !onPress}
      hitSlop={4}
      onPress={onPress}
      style={[
        styles.pill,
        { borderColor: on ? fg : c.line, opacity: busy ? 0.5 : 1 },
        on && { backgroundColor: bg },
      ]}
    >
      <Icon name={on ? 'check' : icon} size={16} color={fg} />
      <T v="small" color={fg}>
        {label}
      </T>
    </Press>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s1,
    minHeight: 36,
    paddingHorizontal: space.s3,
    borderWidth: 1,
    borderRadius: radius.pill,
  },
});
