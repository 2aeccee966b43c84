import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { Content } from './Content';

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: space.s3, paddingVertical: space.s2 },
  key: { width: 110 },
  value: { flex: 1 },
});

interface KeyValueProps {
  k: string;
  v: ReactNode;
  /** No divider under it. */
  last?: boolean;
}

export function KeyValue({ k, v, last }: KeyValueProps) {
  const { c } = useTheme();
  return (
    <View style={[styles.line, !last && { borderBottomWidth: 1, borderBottomColor: c.line2 }]}>
      <T v="small" muted style={styles.key}>
        {k}
      </T>
      <View style={styles.value}>
        <Content>{v}</Content>
      </View>
    </View>
  );
}

KeyValue.isRow = true;
