import type { Href } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { Icon, T, type TProps } from '@/core/text';
import { space, useTheme } from '@/core/theme';

export interface ListRowProps {
  title: ReactNode;
  meta?: ReactNode;
  start?: ReactNode;
  end?: ReactNode;
  /** Wins over `href`. The next press waits until the promise that this gives has settled. */
  onPress?: () => unknown;
  href?: Href;
  /** No divider under it. */
  last?: boolean;
}

export function ListRow({ title, meta, start, end, onPress, href, last }: ListRowProps) {
  const { c } = useTheme();
  const press = onPress ?? (href ? () => openPage(href) : undefined);
  const look = [styles.row, !last && { borderBottomWidth: 1, borderBottomColor: c.line2 }];
  const content = (
    <>
      {start}
      <View style={styles.texts}>
        <Line content={title} />
        <Line content={meta} v="small" muted />
      </View>
      {end}
    </>
  );
  if (!press) return <View style={look}>{content}</View>;
  return (
    <Press
      action={typeof title === 'string' ? title : undefined}
      role={onPress ? 'button' : 'link'}
      onPress={press}
      style={({ pressed }) => [look, pressed && styles.pressed]}
    >
      {content}
      {!end && <Icon name="chevron-left" size={18} />}
    </Press>
  );
}

ListRow.isRow = true;

/** A text, or anything else as it is. */
function Line({ content, ...look }: Pick<TProps, 'v' | 'muted'> & { content: ReactNode }) {
  if (typeof content !== 'string' && typeof content !== 'number') return content;
  if (content === '') return null;
  return (
    <T numberOfLines={2} {...look}>
      {typeof content === 'number' ? fa(content) : content}
    </T>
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
  texts: { flex: 1, minWidth: '40%' },
  pressed: { opacity: 0.6 },
});
