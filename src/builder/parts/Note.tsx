import { StyleSheet, View } from 'react-native';
import { Icon, type IconName, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';

interface NoteProps {
  icon: IconName;
  text: string;
  /** Muted, if not given. */
  color?: string;
}

export function Note({ icon, text, color }: NoteProps) {
  const { c } = useTheme();
  const shade = color ?? c.muted;
  return (
    <View style={styles.row}>
      <View style={styles.icon}>
        <Icon name={icon} size={16} color={shade} />
      </View>
      <T v="xs" color={shade} style={styles.text}>
        {text}
      </T>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s2 },
  // level with the first line of the text
  icon: { paddingTop: 1 },
  text: { flex: 1 },
});
