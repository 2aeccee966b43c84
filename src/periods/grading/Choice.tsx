import { StyleSheet } from 'react-native';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { radius, space, type ToneName, useTheme } from '@/core/theme';

interface ChoiceProps {
  label: string;
  tone: ToneName;
  on: boolean;
  /** KOL, which is on or off; without it a grade, one of several. */
  star?: boolean;
  /** As wide as the others in its line. */
  grow?: boolean;
  onPress: () => void;
}

/** A grade, or KOL, to tap. */
export function Choice({ label, tone, on, star, grow, onPress }: ChoiceProps) {
  const { c, tone: toneOf } = useTheme();
  const { fg, bg } = toneOf(tone);
  return (
    <Press
      role={star ? 'switch' : 'radio'}
      action={`${label} ${on}`}
      aria-checked={on}
      aria-label={label}
      onPress={onPress}
      style={[
        styles.chip,
        grow && styles.grow,
        on
          ? { borderWidth: 1.5, borderColor: fg, backgroundColor: bg }
          : { borderWidth: 1, borderColor: c.line, backgroundColor: c.surface },
      ]}
    >
      {star && <Icon name={on ? 'star' : 'star-outline'} size={16} color={on ? fg : c.muted} />}
      <T ltr bold={on} color={on ? fg : undefined}>
        {label}
      </T>
    </Press>
  );
}

const styles = StyleSheet.create({
  grow: { flex: 1 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s1,
    minWidth: space.tap,
    height: space.tap,
    paddingHorizontal: space.s2,
    borderRadius: radius.sm,
  },
});
