import { type Href, router } from 'expo-router';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';

export interface CardHeaderProps {
  title: string;
  n?: number | null;
  /** Where the link at the end leads. */
  href?: Href;
  more?: string;
  end?: ReactNode;
}

export function CardHeader({ title, n, href, more = 'همه', end }: CardHeaderProps) {
  const { c } = useTheme();
  return (
    <View style={styles.row}>
      <T v="title" role="heading" style={styles.title}>
        {title}
        {n != null && (
          <T v="small" muted>
            {`  ${fa(n)}`}
          </T>
        )}
      </T>
      {end}
      {href && (
        <Pressable role="link" hitSlop={10} onPress={() => router.push(href)}>
          <T v="small" color={c.blue}>{`${more} ←`}</T>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s2 },
  title: { flex: 1 },
});
