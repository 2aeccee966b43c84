import { StyleSheet } from 'react-native';
import { Press } from '@/core/press';
import { Icon, type IconName, T } from '@/core/text';
import { font, radius, space, useTheme } from '@/core/theme';

interface PillProps {
  label: string;
  icon?: IconName;
  /** Spoken in the label's place. */
  spoken?: string;
  /** A filter is in force. */
  on?: boolean;
  /** What it offers is not in use yet. */
  dashed?: boolean;
  /** It opens a menu. */
  menu?: boolean;
  onPress: () => void;
}

/** A choice of the context bar. */
export function Pill({ label, icon, spoken, on, dashed, menu, onPress }: PillProps) {
  const { c } = useTheme();
  const color = on ? c.blue : c.ink;
  return (
    <Press
      role="button"
      aria-label={spoken ?? label}
      onPress={onPress}
      hitSlop={{ top: 4, bottom: 4 }}
      style={({ pressed }) => [
        styles.pill,
        { borderColor: on ? c.blue : c.line, backgroundColor: on ? c.blueSoft : c.surface },
        dashed && styles.dashed,
        pressed && styles.pressed,
      ]}
    >
      {icon && <Icon name={icon} size={16} color={on ? c.blue : undefined} />}
      <T v="small" color={color} numberOfLines={2} style={styles.text}>
        {label}
      </T>
      {menu && <Icon name="chevron-down" size={16} color={on ? c.blue : undefined} />}
    </Press>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s1,
    minHeight: 36,
    maxWidth: '100%',
    borderWidth: 1,
    borderRadius: radius.lg,
    paddingHorizontal: space.s3,
    paddingVertical: space.s1,
  },
  dashed: { borderStyle: 'dashed' },
  pressed: { opacity: 0.7 },
  text: { flexShrink: 1, fontFamily: font.medium },
});
