import type { Href } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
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
  /** Badges: at the end where there is room, under the texts on a phone. In place of `end`. */
  marks?: ReactNode;
  /** Wins over `href`. The next press waits until the promise that this gives has settled. */
  onPress?: () => unknown;
  href?: Href;
  /** No divider under it. */
  last?: boolean;
}

/** Beside long marks the texts would break into many lines. */
const NARROW = 400;

export function ListRow({ title, meta, start, end, marks, onPress, href, last }: ListRowProps) {
  const { c } = useTheme();
  const isNarrow = useWindowDimensions().width < NARROW;
  const press = onPress ?? (href ? () => openPage(href) : undefined);
  const look = [styles.row, !last && { borderBottomWidth: 1, borderBottomColor: c.line2 }];
  const content = (
    <>
      {start}
      <View style={styles.texts}>
        <Line content={title} />
        <Line content={meta} v="small" muted />
        {marks && isNarrow && <View style={styles.under}>{marks}</View>}
      </View>
      {marks && !isNarrow && <View style={styles.beside}>{marks}</View>}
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
  texts: { flex: 1, minWidth: '36%' },
  under: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: space.s1,
    paddingTop: space.s1,
  },
  beside: { flexShrink: 1, maxWidth: '45%', alignItems: 'flex-end', gap: space.s1 },
  pressed: { opacity: 0.6 },
});
