import { Activity, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/core/layout';
import { space } from '@/core/theme';
import { hasStep, liveFields, type RecordType } from '@/records/definitions';
import { attendanceAsked, doneOffered } from '../moments';
import { headOf, takesNote } from '../steps';
import type { RecordFormHandle, RecordFormState } from '../types';
import { AttendanceCard } from './AttendanceCard';
import { CustomerCard } from './CustomerCard';
import { type CardName, cardOrder } from './cardOrder';
import { DoneCard } from './DoneCard';
import { FieldsCard } from './FieldsCard';
import { HeadCard } from './HeadCard';
import { PlaceCard } from './PlaceCard';
import { PlanCard } from './PlanCard';
import { placeShown } from './placeShown';

export interface RecordFormProps {
  s: RecordFormHandle;
  /** The day was chosen before the form opened. */
  fixedDay?: boolean;
  /** Each card in a frame of its own, as a whole screen has room for. */
  framed?: boolean;
}

/** Whether a card has anything to ask. */
const ASKS: Record<CardName, (type: RecordType, form: RecordFormState, s: RecordFormHandle) => boolean> = {
  plan: () => true,
  place: (_type, _form, s) => placeShown(s),
  customer: ({ spec }) => hasStep(spec, 'customer'),
  head: (type) => {
    const head = headOf(type);
    return !!head && (head.title !== 'none' || !!head.kind_list || takesNote(type));
  },
  fields: ({ spec }, _form, { shown }) => liveFields(spec).some(({ key }) => shown.has(key)),
  attendance: (type, form, { today, who }) => attendanceAsked(type, form, today, who),
  done: (type, form, { today, who }) => doneOffered(type, form, today, who),
};

const CARDS: Record<CardName, (props: { s: RecordFormHandle; fixedDay?: boolean }) => ReactNode> = {
  plan: PlanCard,
  place: PlaceCard,
  customer: CustomerCard,
  head: HeadCard,
  fields: FieldsCard,
  attendance: AttendanceCard,
  done: DoneCard,
};

/** All that a record of the type asks, in the order of its steps. */
export function RecordForm({ s, fixedDay, framed }: RecordFormProps) {
  const { type, form } = s;
  if (!type || !form) return null;
  const Frame = framed ? Card : View;
  return cardOrder(type).map((name) => {
    const OneCard = CARDS[name];
    const asks = ASKS[name](type, form, s);
    // the fields may still hold what wasn't sent: that comes back with them
    if (!asks && name !== 'fields') return null;
    return (
      // a form that is begun anew keeps nothing of the one before
      <Activity key={`${s.begun} ${name}`} mode={asks ? 'visible' : 'hidden'}>
        <Frame style={styles.card}>
          <OneCard s={s} fixedDay={fixedDay} />
        </Frame>
      </Activity>
    );
  });
}

const styles = StyleSheet.create({ card: { gap: space.s4 } });
