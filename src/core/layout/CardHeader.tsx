import type { Href } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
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
        <Press role="link" hitSlop={12} onPress={() => openPage(href)}>
          <T v="small" color={c.blue}>{`${more} ←`}</T>
        </Press>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s2 },
  title: { flex: 1 },
});
