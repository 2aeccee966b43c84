import { type Href, router } from 'expo-router';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';

export interface ListRowProps {
  title: ReactNode;
  meta?: ReactNode;
  start?: ReactNode;
  end?: ReactNode;
  /** Wins over `href`. */
  onPress?: () => void;
  href?: Href;
  /** No divider under it. */
  last?: boolean;
}

export function ListRow({ title, meta, start, end, onPress, href, last }: ListRowProps) {
  const { c } = useTheme();
  const press = onPress ?? (href ? () => router.push(href) : undefined);
  const look = [styles.row, !last && { borderBottomWidth: 1, borderBottomColor: c.line2 }];
  const content = (
    <>
      {start}
      <View style={styles.texts}>
        {typeof title === 'string' ? <T numberOfLines={2}>{title}</T> : title}
        {typeof meta === 'string' && meta !== '' ? (
          <T v="small" muted numberOfLines={2}>
            {meta}
          </T>
        ) : (
          meta || null
        )}
      </View>
      {end}
    </>
  );
  if (!press) return <View style={look}>{content}</View>;
  return (
    <Pressable
      role={onPress ? 'button' : 'link'}
      onPress={press}
      style={({ pressed }) => [look, pressed && styles.pressed]}
    >
      {content}
      {!end && <Icon name="chevron-left" size={18} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s3,
    minHeight: space.tap,
    paddingVertical: space.s2,
  },
  // a long badge at the end breaks its line before it leaves the name no room
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: '40%' },
  pressed: { opacity: 0.6 },
});
