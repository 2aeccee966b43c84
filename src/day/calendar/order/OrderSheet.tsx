import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, IconButton } from '@/core/controls';
import { fa, hm, jdate, minutes } from '@/core/format';
import { Row } from '@/core/layout';
import { Sheet, useOpening } from '@/core/sheets';
import { Stale } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { PlanEntry } from '@/day/PlanEntry';
import type { PlanOps } from '@/day/plans';
import { arranged, byHours, movedUp } from './dayOrder';

interface OrderSheetProps {
  onClose: () => void;
  day: string;
  plans: readonly PlanEntry[];
  ops: PlanOps;
}

/** The rep's own order of a day. It is only there while it is open. */
export function OrderSheet({ onClose, day, plans, ops }: OrderSheetProps) {
  const opening = useOpening();
  const [ids, setIds] = useState<readonly number[]>(() => arranged([], plans).map(({ id }) => id));
  const items = arranged(ids, plans);
  const arrange = (next: readonly PlanEntry[]) => setIds(next.map(({ id }) => id));
  const isBusy = ops.order.isPending;

  const save = async () => {
    const reply = await ops.run(ops.order, { date: day, ids: items.map(({ id }) => id) });
    if (reply && opening.isOpen()) onClose();
  };
  return (
    <Sheet
      open
      onClose={onClose}
      title={`ترتیب روز | ${jdate(day, true)}`}
      footer={<Button kind="primary" title="ثبت ترتیب" busy={isBusy} onPress={save} />}
    >
      <Stale on={isBusy} gap={space.s3}>
        <T v="small" muted>
          ترتیب ویزیت‌های روز با شماست. ساعت مطب هر پزشک در همین روز کنار نامش آمده است؛ مورد با ساعت قرار، قفل
          دارد.
        </T>
        <Row wrap>
          <Button
            small
            icon="sort-clock-ascending-outline"
            title="به ترتیب ساعت مطب"
            onPress={() => arrange(byHours(items))}
          />
        </Row>
        <View>
          {items.map((item, at) => (
            <OrderRow
              key={item.id}
              item={item}
              place={at + 1}
              isLast={at === items.length - 1}
              onUp={() => arrange(movedUp(items, at))}
              onDown={() => arrange(movedUp(items, at + 1))}
            />
          ))}
        </View>
      </Stale>
    </Sheet>
  );
}

interface OrderRowProps {
  item: PlanEntry;
  place: number;
  isLast: boolean;
  onUp: () => void;
  onDown: () => void;
}

function OrderRow({ item, place, isLast, onUp, onDown }: OrderRowProps) {
  const { c } = useTheme();
  const when = whenOf(item);
  return (
    <View style={[styles.row, { borderColor: c.line2 }]}>
      <T muted style={styles.place}>
        {fa(place)}
      </T>
      <View style={styles.texts}>
        <T numberOfLines={1}>{item.label}</T>
        {when && (
          <Row gap={space.s1}>
            {item.time && <Icon name="lock-outline" size={12} />}
            <T v="small" muted>
              {when}
            </T>
          </Row>
        )}
      </View>
      <IconButton small icon="chevron-up" label="بالاتر" disabled={place === 1} onPress={onUp} />
      <IconButton small icon="chevron-down" label="پایین‌تر" disabled={isLast} onPress={onDown} />
    </View>
  );
}

function whenOf({ time, hours, closed, customer }: PlanEntry): string | undefined {
  if (time) return `ساعت قرار ${hm(time)}`;
  if (hours) return `مطب ${minutes(hours[0])}–${minutes(hours[1])}`;
  if (closed) return 'این روز مطب ندارد';
  return customer?.ctype === 'doctor' ? 'ساعت مطب نامشخص' : undefined;
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s2,
    minHeight: space.tap,
    paddingVertical: space.s2,
    borderBottomWidth: 1,
  },
  place: { minWidth: 20 },
  texts: { flex: 1 },
});
