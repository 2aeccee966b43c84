import { StyleSheet, View } from 'react-native';
import { T } from '@/core/text';
import { radius, useTheme } from '@/core/theme';

/** A small outlined tag. */
export function Mini({ label, ltr }: { label: string; ltr?: boolean }) {
  const { c } = useTheme();
  return (
    <View style={styles.line}>
      <View style={[styles.tag, { borderColor: c.line }]}>
        <T v="xs" muted ltr={ltr}>
          {label}
        </T>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexShrink: 1, maxWidth: '100%' },
  tag: {
    flexShrink: 1,
    paddingHorizontal: 6,
    paddingVertical: 1,
    borderWidth: 1,
    borderRadius: radius.sm - 3,
  },
});
