import { StyleSheet } from 'react-native';
import { fa } from '@/core/format';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { font, radius, space, useTheme } from '@/core/theme';

export interface ChipProps {
  label: string;
  on?: boolean;
  onPress: () => unknown;
  /** A count after the label. */
  n?: number | null;
  /** For a grade, a code or a Latin name. */
  ltr?: boolean;
}

export function Chip({ label, on = false, onPress, n, ltr }: ChipProps) {
  const { c } = useTheme();
  return (
    <Press
      role="button"
      action={`${label} ${on}`}
      aria-selected={on}
      hitSlop={touch}
      onPress={onPress}
      style={[
        styles.chip,
        on
          ? { borderWidth: 1.5, borderColor: c.blue, backgroundColor: c.blueSoft }
          : { borderWidth: 1, borderColor: c.line, backgroundColor: c.surface },
      ]}
    >
      {on && <Icon name="check" size={14} color={c.blue} />}
      <T v="small" ltr={ltr} color={on ? c.blue : c.ink} style={on ? styles.chosen : styles.label}>
        {label}
      </T>
      {n != null && (
        <T v="xs" muted>
          {fa(n)}
        </T>
      )}
    </Press>
  );
}

/** Lower than a thumb needs, so it is reached from a little outside too. */
export const REACH = 5;

const touch = { top: REACH, bottom: REACH };

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: space.s1,
    minHeight: 34,
    maxWidth: '100%',
    borderRadius: radius.lg,
    paddingHorizontal: space.s3,
    paddingVertical: space.s1,
  },
  label: { flexShrink: 1 },
  chosen: { flexShrink: 1, fontFamily: font.medium },
});
