import { StyleSheet, View } from 'react-native';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';

interface FilterChipProps {
  label: string;
  /** Without it the server applies the filter by itself. */
  onRemove?: () => void;
}

/** A filter in force. */
export function FilterChip({ label, onRemove }: FilterChipProps) {
  const { c } = useTheme();
  if (!onRemove)
    return (
      <View style={[styles.chip, { backgroundColor: c.surface2 }]}>
        <T v="small" muted>
          {label}
        </T>
      </View>
    );
  return (
    <Press
      role="button"
      aria-label={`حذف ${label}`}
      onPress={onRemove}
      hitSlop={6}
      style={({ pressed }) => [styles.chip, { backgroundColor: c.blueSoft }, pressed && styles.pressed]}
    >
      <T v="small" color={c.blue} style={styles.text}>
        {label}
      </T>
      <Icon name="close" size={14} color={c.blue} />
    </Press>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s1,
    minHeight: 32,
    maxWidth: '100%',
    borderRadius: radius.pill,
    paddingHorizontal: space.s3,
  },
  text: { flexShrink: 1 },
  pressed: { opacity: 0.6 },
});
