import { StyleSheet, View } from 'react-native';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';

export interface OptionRowProps {
  label: string;
  /** A second line. */
  sub?: string | null;
  /** The one that is chosen now. */
  on: boolean;
  /** The chosen one stands out in bold. */
  strong?: boolean;
  onPress: () => void;
}

/** A choice in an open list. */
export function OptionRow({ label, sub, on, strong, onPress }: OptionRowProps) {
  const { c } = useTheme();
  return (
    <Press
      role="button"
      aria-selected={on}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        { borderColor: c.line2 },
        pressed && { backgroundColor: c.surface2 },
      ]}
    >
      <View style={styles.text}>
        <T bold={on && strong}>{label}</T>
        {sub ? (
          <T v="xs" muted>
            {sub}
          </T>
        ) : null}
      </View>
      {on && <Icon name="check" color={c.blue} />}
    </Press>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s3,
    minHeight: space.tap,
    paddingHorizontal: space.s4,
    paddingVertical: space.s2,
    borderBottomWidth: 1,
  },
  text: { flex: 1 },
});
