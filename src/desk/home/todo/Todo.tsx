import type { Href } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, TextLink } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, CardHeader, ListRow, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Badge, Empty } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { TodoItem, TodoKind } from '../AdminHomeData';
import { groupsOf, listed, opening, restText } from './groups';
import { todoIcon, todoLevel } from './looks';

interface TodoProps {
  items: readonly TodoItem[];
  kinds: readonly TodoKind[];
  /** Nothing at all waits, though the list may be empty without that. */
  isFree: boolean;
}

/** Everything that waits for the user, the most urgent first. */
export function Todo({ items, kinds, isFree }: TodoProps) {
  const [isOpen, setOpen] = useState(false);
  const list = listed(items);
  const { first, rest } = opening(list, kinds);
  const hasMore = list.length > first.length;
  if (list.length === 0 && !isFree) return null;
  return (
    <Card>
      <CardHeader title="کار‌های من" n={list.length || undefined} />
      {list.length === 0 ? (
        <Empty icon="check-circle-outline" text="کاری منتظر شما نیست." />
      ) : (
        <T v="small" muted>
          هر چه منتظر شماست، از هر نوع، فوری‌ترین اول؛ «صف تأیید» فقط تصمیم‌ها را می‌شمارد و «بررسی انطباق» فقط
          یافته‌ها را.
        </T>
      )}
      {isOpen ? (
        groupsOf(list, kinds).map((group) => (
          <View key={group.kind?.kind ?? ''}>
            {group.kind && <KindHeader k={group.kind} n={group.items.length} />}
            <TodoRows items={group.items} />
          </View>
        ))
      ) : (
        <View>
          <TodoRows items={first} open={rest.length > 0} />
          {rest.map(({ kind, left, isMore }, at) => (
            <ListRow
              key={kind.kind}
              last={at === rest.length - 1}
              start={<Icon name={todoIcon(kind.kind)} size={18} />}
              title={<T v="small">{restText(fa(left), kind, isMore)}</T>}
              href={(kind.link || undefined) as Href | undefined}
            />
          ))}
        </View>
      )}
      {(hasMore || (isOpen && list.length > 0)) && (
        <Row>
          <Button
            small
            kind="ghost"
            icon={isOpen ? 'chevron-up' : 'chevron-down'}
            title={isOpen ? 'بستن' : `همه (${fa(list.length)})`}
            onPress={() => setOpen(!isOpen)}
          />
        </Row>
      )}
    </Card>
  );
}

function KindHeader({ k, n }: { k: TodoKind; n: number }) {
  const { link } = k;
  return (
    <Row style={styles.header}>
      <Icon name={todoIcon(k.kind)} size={16} />
      <T v="label" style={styles.grow}>
        {restText(fa(n), k)}
      </T>
      {!!link && <TextLink label="صفحه ←" onPress={() => openPage(link as Href)} />}
    </Row>
  );
}

/** `open`: other lines follow. */
function TodoRows({ items, open = false }: { items: readonly TodoItem[]; open?: boolean }) {
  const { c } = useTheme();
  return items.map(({ kind, level, title, sub, link }, at) => {
    const color = level === 'high' ? c.red : undefined;
    return (
      <ListRow
        // biome-ignore lint/suspicious/noArrayIndexKey: the server gives them no ids
        key={at}
        last={!open && at === items.length - 1}
        start={
          <View style={styles.start}>
            <Icon name={todoIcon(kind)} size={20} color={color} />
            <Badge {...todoLevel(level)} />
          </View>
        }
        title={
          <T bold numberOfLines={2} color={color}>
            {title}
          </T>
        }
        meta={sub}
        href={(link || undefined) as Href | undefined}
      />
    );
  });
}

const styles = StyleSheet.create({
  header: { paddingTop: space.s2 },
  grow: { flex: 1 },
  start: { alignItems: 'center', gap: space.s1, minWidth: 48 },
});
