import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/core/layout';
import { Empty } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { ItemOver } from '@/records/decisions';
import {
  ActivityItem,
  ChangeItem,
  DoubleItem,
  HeldItem,
  MonthItem,
  PlaceItem,
  RequestItem,
  SelectionItem,
  VisitItem,
} from './cards';
import type { QueueItem, QueueRow } from './segments';

// it says what it returns, so that a new kind without a card is an error
function ItemOf({ of }: { of: QueueItem }): ReactElement {
  switch (of.kind) {
    case 'month':
      return <MonthItem item={of.item} />;
    case 'selection':
      return <SelectionItem item={of.item} />;
    case 'selection_change':
      return <ChangeItem item={of.item} />;
    case 'visit':
      return <VisitItem item={of.item} />;
    case 'held':
      return <HeldItem item={of.item} />;
    case 'activity':
      return <ActivityItem item={of.item} />;
    case 'request':
      return <RequestItem item={of.item} />;
    case 'place':
      return <PlaceItem item={of.item} />;
    case 'double':
      return <DoubleItem item={of.item} />;
  }
}

/** A line of the queue. */
export function ItemRow({ row }: { row: QueueRow }) {
  if ('title' in row)
    return (
      <T v="label" role="heading">
        {row.title}
      </T>
    );
  if ('empty' in row)
    return (
      <Card>
        <Empty icon="check-all" text={row.empty} />
      </Card>
    );
  return (
    <View style={styles.row}>
      {row.items.map((one) => (
        <View key={one.item.id} style={styles.item}>
          <ItemOver value={!!one.isOver}>
            <ItemOf of={one} />
          </ItemOver>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s4 },
  item: { flex: 1, minWidth: 0 },
});
