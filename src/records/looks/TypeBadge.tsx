import { StyleSheet, View } from 'react-native';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { iconOf, type TypeLook, toneOf } from './looks';

export interface TypeBadgeProps {
  of: TypeLook;
  /** `false` leaves the icon alone, where the name stands beside it anyway. */
  name?: boolean;
}

export function TypeBadge({ of, name = true }: TypeBadgeProps) {
  const { fg, bg } = useTheme().tone(toneOf(of.colour));
  return (
    <View style={styles.line}>
      <View aria-label={of.name ?? undefined} style={[styles.pill, { backgroundColor: bg }]}>
        <Icon name={iconOf(of.icon)} size={13} color={fg} />
        {name && (
          <T v="xs" color={fg} numberOfLines={1} style={styles.name}>
            {of.name}
          </T>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // keeps the pill from stretching in a column
  line: { flexDirection: 'row', flexShrink: 1, maxWidth: '100%' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    flexShrink: 1,
    gap: space.s1,
    paddingHorizontal: 8,
    paddingVertical: 1,
    minHeight: 20,
    borderRadius: radius.pill,
  },
  name: { flexShrink: 1 },
});
