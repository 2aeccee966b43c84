import { StyleSheet } from 'react-native';
import { Button } from '@/core/controls';
import { ClampText, useInPlace } from '@/core/data';
import { fa, num } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { Badge, Empty } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { GradeBadge } from '@/periods/cards';
import type { SelectionDoctor, SelectionMode, SuggestedDoctor } from '@/periods/model';
import { DoctorTitle, FilteredList, useChosen, useDoctorFilter } from '../doctors';
import { filterDoctors } from '../doctors/filterDoctors';
import { Act } from './Act';
import type { Cart } from './Cart';
import { DoctorRowFrame } from './DoctorRowFrame';
import { countReasons, reasonsOf } from './reasons';

interface SuggestActions {
  mode: SelectionMode;
  cart: Cart;
  onAdd: (cids: number[]) => void;
  onToggle: (cid: number) => void;
  /** Doctors with a change under way. */
  busy: readonly number[];
}

interface SuggestListProps extends SuggestActions {
  rows: readonly SuggestedDoctor[];
  /** Of all suggestions: the server may send fewer. */
  total: number;
  chosen: readonly SelectionDoctor[];
}

/** The rep's own doctors who aren't chosen. Who is added keeps his place until the list is left. */
export function SuggestList({ rows: suggested, total, chosen, ...actions }: SuggestListProps) {
  const { c } = useTheme();
  const chosenRow = ({ cid }: SuggestedDoctor) => chosen.find((row) => row.cid === cid);
  const rows = useInPlace(suggested, {
    keyOf: ({ cid }) => cid,
    stays: (row) => !!chosenRow(row),
    list: actions.mode,
  });
  const reasons = countReasons(rows);
  const [reason, toggle] = useChosen(reasons.map(({ id }) => id));
  const test = reason === null ? undefined : (row: SuggestedDoctor) => !!row.why?.includes(reason);
  const f = useDoctorFilter(rows, test);
  if (!rows.length)
    return (
      <Card>
        {!chosen.length ? (
          <Empty
            icon="account-search-outline"
            text="فهرست پزشکان شما هنوز خالی است؛ پزشکان این دوره را با جستجوی بالا پیدا و اضافه کنید."
          />
        ) : (
          <Empty
            icon="check-all"
            text="همه پزشکان فهرست شما در انتخاب هستند؛ پزشک دیگری را با جستجوی بالا اضافه کنید."
          />
        )}
      </Card>
    );
  const isNarrowed = (f.grade !== null || reason !== null) && !f.text.trim();
  const all = isNarrowed ? filterDoctors(suggested, { grade: f.grade, test }) : [];
  // it stays when all were added: the rows stand below it
  const offersAll = actions.mode === 'direct' && isNarrowed && f.total > 1;
  return (
    <Card>
      <ClampText
        muted
        text="پیشنهاد‌ها پزشکان فهرست خود شما هستند که هنوز انتخاب نشده‌اند: KOL و گرید بالاتر اول، سپس انتخاب‌های دوره قبل و لیست هدف. پزشکی که در فهرست شما نیست را با جستجوی بالا پیدا کنید؛ پزشکی که در فهرست هم‌تیمی شماست را مدیر جابه‌جا می‌کند."
      />
      {total > suggested.length && (
        <T v="small" color={c.amber}>
          {`${fa(suggested.length)} از ${fa(total)} پیشنهاد نشان داده شده است (مهم‌ترین‌ها)؛ جستجو و فیلتر فقط در همین‌هاست.`}
        </T>
      )}
      <FilteredList
        f={f}
        size={rows.length}
        chips={reasons}
        chosen={reason}
        toggle={toggle}
        row={(row, last) => (
          <SuggestRow key={row.cid} row={row} last={last} added={chosenRow(row)} {...actions} />
        )}
      >
        {offersAll && (
          <Row>
            <Button
              small
              icon="playlist-plus"
              title={all.length ? `افزودن همه این ${fa(all.length)} پزشک` : 'همه افزوده شدند'}
              disabled={!all.length}
              busy={all.some(({ cid }) => actions.busy.includes(cid))}
              onPress={() => actions.onAdd(all.map(({ cid }) => cid))}
            />
          </Row>
        )}
      </FilteredList>
    </Card>
  );
}

interface SuggestRowProps extends SuggestActions {
  row: SuggestedDoctor;
  last: boolean;
  /** The doctor among the chosen ones, once he is there. */
  added: SelectionDoctor | undefined;
}

function SuggestRow({ row, last, added, ...actions }: SuggestRowProps) {
  const isMarked = actions.mode === 'request' && actions.cart.add.includes(row.cid);
  return (
    <DoctorRowFrame last={last} marked={isMarked || added ? 'blue' : undefined}>
      <Row>
        <GradeBadge grade={row.grade} kol={row.kol} />
        <DoctorTitle d={row} />
      </Row>
      <Row>
        <Row wrap gap={space.s1} style={styles.why}>
          {reasonsOf(row).map((text) => (
            <Badge key={text} tone="teal" label={text} />
          ))}
          <T v="small" muted>{`${num(row.required)} ویزیت در دوره`}</T>
        </Row>
        {added ? (
          <Act on icon="check" label={added.change ? 'درخواست شد' : 'افزوده'} />
        ) : (
          <SuggestAct cid={row.cid} isMarked={isMarked} {...actions} />
        )}
      </Row>
    </DoctorRowFrame>
  );
}

interface SuggestActProps extends SuggestActions {
  cid: number;
  isMarked: boolean;
}

function SuggestAct({ cid, isMarked, mode, onAdd, onToggle, busy }: SuggestActProps) {
  const isBusy = busy.includes(cid);
  if (mode === 'locked') return null;
  if (mode === 'direct') return <Act icon="plus" label="افزودن" busy={isBusy} onPress={() => onAdd([cid])} />;
  return (
    <Act
      icon="plus"
      label={isMarked ? 'در درخواست افزودن' : 'درخواست افزودن'}
      on={isMarked}
      busy={isBusy}
      onPress={() => onToggle(cid)}
    />
  );
}

const styles = StyleSheet.create({ why: { flex: 1 } });
