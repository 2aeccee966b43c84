import { ActivityIndicator, StyleSheet } from 'react-native';
import { Press } from '@/core/press';
import { Icon, type IconName, T } from '@/core/text';
import { font, radius, space, useTheme } from '@/core/theme';

export type ButtonKind = 'default' | 'primary' | 'ok' | 'danger' | 'ghost';

export interface ButtonProps {
  title: string;
  /** The next press waits until the promise that this gives has settled. */
  onPress: () => unknown;
  kind?: ButtonKind;
  icon?: IconName;
  /** Shows a spinner and takes no press. */
  busy?: boolean;
  disabled?: boolean;
  small?: boolean;
  /** Takes the free width of its row. */
  grow?: boolean;
}

const looks = {
  default: { bg: 'surface', fg: 'ink' },
  primary: { bg: 'blue', fg: 'onBlue' },
  ok: { bg: 'green', fg: 'onGreen' },
  danger: { bg: 'red', fg: 'onRed' },
  ghost: { bg: undefined, fg: 'blue' },
} as const;

const AROUND = { top: 4, bottom: 4, left: 6, right: 6 };

export function Button(props: ButtonProps) {
  const { title, onPress, kind = 'default', icon, busy = false, disabled = false, small, grow } = props;
  const { c } = useTheme();
  const { bg, fg } = looks[kind];
  const inert = busy || disabled;
  return (
    <Press
      role="button"
      action={title}
      aria-busy={busy}
      disabled={inert}
      hitSlop={small ? AROUND : undefined}
      onPress={onPress}
      style={({ pressed }) => [
        styles.box,
        small && styles.small,
        small && kind === 'ghost' && !grow && styles.text,
        grow && styles.grow,
        bg && { backgroundColor: c[bg] },
        kind === 'default' && { borderWidth: 1, borderColor: c.line },
        { opacity: inert ? 0.5 : pressed ? 0.8 : 1 },
      ]}
    >
      {busy ? (
        <ActivityIndicator size="small" color={c[fg]} />
      ) : (
        icon && <Icon name={icon} size={18} color={c[fg]} />
      )}
      <T v={small ? 'small' : 'body'} color={c[fg]} style={styles.title}>
        {title}
      </T>
    </Press>
  );
}

const styles = StyleSheet.create({
  box: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s2,
    minHeight: space.tap,
    borderRadius: radius.sm,
    paddingHorizontal: space.s4,
    paddingVertical: space.s1,
  },
  small: { minHeight: 36, paddingHorizontal: space.s3 },
  // without a box around it, it begins where the texts above it begin
  text: { paddingStart: 0 },
  // its label stands in the middle, so the room at its sides is there for words
  grow: { flex: 1, paddingHorizontal: space.s2 },
  title: { fontFamily: font.medium, flexShrink: 1, textAlign: 'center' },
});
