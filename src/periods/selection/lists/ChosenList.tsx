import { StyleSheet } from 'react-native';
import { useInPlace } from '@/core/data';
import { Card, Row } from '@/core/layout';
import { Badge, Empty } from '@/core/status';
import { T } from '@/core/text';
import { GradeBadge } from '@/periods/cards';
import type { SelectionDoctor, SelectionMode } from '@/periods/model';
import { DoctorProgress, DoctorTitle, FilteredList, useChosen, useDoctorFilter } from '../doctors';
import { Act } from './Act';
import type { Cart } from './Cart';
import { CHOSEN_FILTERS, inOrder, offeredFilters } from './chosenFilters';
import { DoctorRowFrame } from './DoctorRowFrame';

interface ChosenActions {
  mode: SelectionMode;
  cart: Cart;
  onRemove: (cid: number) => void;
  onToggle: (cid: number) => void;
  /** Takes the waiting change of this doctor back. */
  onCancel: (row: SelectionDoctor) => void;
  /** Doctors with a change under way. */
  busy: readonly number[];
}

interface ChosenListProps extends ChosenActions {
  rows: readonly SelectionDoctor[];
}

/** The doctors chosen for the period. Who is taken out keeps his place until the list is left. */
export function ChosenList({ rows: chosenNow, ...actions }: ChosenListProps) {
  const { mode } = actions;
  const rows = useInPlace(chosenNow, { keyOf: ({ cid }) => cid, stays: () => mode !== 'locked', list: mode });
  const isGone = ({ cid }: SelectionDoctor) => !chosenNow.some((row) => row.cid === cid);
  const filters = offeredFilters(rows);
  const [chosen, toggle] = useChosen<string>(filters.map(({ id }) => id));
  const f = useDoctorFilter(inOrder(rows, chosen), CHOSEN_FILTERS.find(({ id }) => id === chosen)?.test);
  if (!rows.length)
    return (
      <Card>
        <Empty
          icon="account-search-outline"
          text={
            mode === 'direct'
              ? 'هنوز پزشکی انتخاب نکرده‌اید؛ از «پیشنهاد‌ها» شروع کنید.'
              : 'پزشکی در این دوره انتخاب نشده است.'
          }
        />
      </Card>
    );
  return (
    <Card>
      <FilteredList
        f={f}
        size={rows.length}
        chips={filters}
        chosen={chosen}
        toggle={toggle}
        row={(row, last) => (
          <ChosenRow key={row.cid} row={row} last={last} isGone={isGone(row)} {...actions} />
        )}
      >
        {chosen === 'unplanned' && (
          <T v="small" muted>
            پزشکانی که ویزیت لازمشان هنوز در تقویم برنامه‌ریزی نشده است؛ بیشترین کمبود اول.
          </T>
        )}
      </FilteredList>
    </Card>
  );
}

interface ChosenRowProps extends ChosenActions {
  row: SelectionDoctor;
  last: boolean;
  isGone: boolean;
}

function ChosenRow({ row, last, isGone, ...actions }: ChosenRowProps) {
  const isMarked = actions.mode === 'request' && actions.cart.remove.includes(row.cid);
  return (
    <DoctorRowFrame last={last} marked={isMarked || isGone ? 'red' : undefined}>
      <Row>
        <GradeBadge grade={row.grade} kol={row.kol} />
        <DoctorTitle d={row} end={!!row.change && <Badge tone="amber" label={row.change_fa || 'تغییر'} />} />
      </Row>
      <Row style={styles.between}>
        <DoctorProgress d={row} />
        {isGone ? (
          <Act on icon="check" tone="red" label={row.change === 'add' ? 'پس گرفته شد' : 'حذف شد'} />
        ) : (
          <ChosenAct row={row} isMarked={isMarked} {...actions} />
        )}
      </Row>
      {!!row.change && !!row.reason && <T v="small" muted numberOfLines={2}>{`علت: ${row.reason}`}</T>}
    </DoctorRowFrame>
  );
}

interface ChosenActProps extends ChosenActions {
  row: SelectionDoctor;
  isMarked: boolean;
}

function ChosenAct({ row, isMarked, mode, onRemove, onToggle, onCancel, busy }: ChosenActProps) {
  const { cid } = row;
  const isBusy = busy.includes(cid);
  if (mode === 'locked') return null;
  if (mode === 'direct')
    return <Act icon="close" label="حذف" tone="red" busy={isBusy} onPress={() => onRemove(cid)} />;
  if (row.change)
    return <Act icon="undo-variant" label="لغو درخواست" busy={isBusy} onPress={() => onCancel(row)} />;
  return (
    <Act
      icon="minus"
      tone="red"
      label={isMarked ? 'در درخواست حذف' : 'درخواست حذف'}
      on={isMarked}
      busy={isBusy}
      onPress={() => onToggle(cid)}
    />
  );
}

const styles = StyleSheet.create({ between: { justifyContent: 'space-between' } });
