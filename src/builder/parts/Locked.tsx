import { StyleSheet, View } from 'react-native';
import { Icon, T } from '@/core/text';
import { space } from '@/core/theme';

interface LockedProps {
  label: string;
  value: string;
  /** For a code. */
  ltr?: boolean;
}

/** What this user can only read. */
export const Locked = ({ label, value, ltr }: LockedProps) => (
  <View style={styles.row}>
    <T v="small" muted style={styles.label}>
      {label}
    </T>
    <View style={styles.end}>
      <T v="small" ltr={ltr} style={styles.value}>
        {value}
      </T>
      <Icon name="lock-outline" size={14} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s2, minHeight: 36 },
  label: { flex: 1 },
  end: { flexDirection: 'row', alignItems: 'center', gap: space.s1, maxWidth: '55%' },
  value: { flexShrink: 1 },
});
