import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';

export function Bullets({ items, numbered }: { items: readonly string[]; numbered?: boolean }) {
  const { c } = useTheme();
  return (
    <View style={styles.list}>
      {items.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the same text may come twice
        <View key={index} style={styles.item}>
          {numbered ? (
            <T v="small" muted style={styles.number}>
              {/* the mark puts the point after the number as a Persian reader goes */}
              {`\u200f${fa(index + 1)}.`}
            </T>
          ) : (
            <View style={[styles.dot, { backgroundColor: c.brandCyan }]} />
          )}
          <T v="small" style={styles.text}>
            {item}
          </T>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: space.s2 },
  item: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s2 },
  number: { minWidth: 22 },
  dot: { width: 6, height: 6, borderRadius: 3, marginTop: 8 },
  text: { flex: 1 },
});
