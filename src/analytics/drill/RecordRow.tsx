import type { Href } from 'expo-router';
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { BiDrillAnswer, BiRecord } from './BiDrillAnswer';
import { cellText } from './records';

type Columns = BiDrillAnswer['columns'];

interface RecordRowProps {
  row: BiRecord;
  columns: Columns;
  /** As a row of a table. */
  wide: boolean;
  last: boolean;
}

const CHEVRON = 18;

const share = (key: string) => ({ flex: ['detail', 'title'].includes(key) ? 2.4 : 1 });

export function RecordHead({ columns }: { columns: Columns }) {
  const { c } = useTheme();
  return (
    <View style={[styles.head, { borderBottomColor: c.line }]}>
      {columns.map(({ key, label }) => (
        <T key={key} v="xs" muted style={share(key)}>
          {label}
        </T>
      ))}
      <View style={{ width: CHEVRON }} />
    </View>
  );
}

/** Rows that stand already aren't drawn again with each further step of a long list. */
export const RecordRow = memo(({ row, columns, wide, last }: RecordRowProps) => {
  const { c } = useTheme();
  const { link } = row;
  const look = [styles.row, !last && { borderBottomWidth: 1, borderBottomColor: c.line2 }];
  const content: ReactNode = (
    <>
      {wide ? (
        columns.map(({ key }) => (
          <T key={key} v="small" numberOfLines={2} style={share(key)}>
            {cellText(row, key)}
          </T>
        ))
      ) : (
        <Stacked row={row} columns={columns} />
      )}
      {(wide || link) && (
        <View style={{ width: CHEVRON }}>{link ? <Icon name="chevron-left" size={CHEVRON} /> : null}</View>
      )}
    </>
  );
  if (!link) return <View style={look}>{content}</View>;
  return (
    <Press
      role="link"
      onPress={() => openPage(link as Href)}
      style={({ pressed }) => [look, pressed && styles.pressed]}
    >
      {content}
    </Press>
  );
});

/** On a phone the first two cells head the others. */
function Stacked({ row, columns }: Pick<RecordRowProps, 'row' | 'columns'>) {
  const [first, second, ...others] = columns;
  return (
    <View style={styles.stack}>
      <View style={styles.title}>
        <T v="small" bold numberOfLines={2} style={styles.name}>
          {first && cellText(row, first.key)}
        </T>
        <T v="xs" muted>
          {second && cellText(row, second.key)}
        </T>
      </View>
      {others.map(({ key, label }) => {
        const text = cellText(row, key);
        return text ? (
          <T key={key} v="small" numberOfLines={3}>
            <T v="small" muted>{`${label}: `}</T>
            {text}
          </T>
        ) : null;
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: space.s2, paddingBottom: space.s2, borderBottomWidth: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s2,
    minHeight: space.tap,
    paddingVertical: space.s2,
  },
  pressed: { opacity: 0.6 },
  stack: { flex: 1 },
  title: { flexDirection: 'row', alignItems: 'baseline', gap: space.s2 },
  name: { flex: 1 },
});
