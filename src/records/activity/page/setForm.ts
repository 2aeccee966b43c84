import { fa, jdate } from '@/core/format';
import type { FieldNames } from '@/core/newest';
import { type SetInput, setError, setFrom } from '@/records/form/event-set';
import { isPlaced } from '../isPlaced';
import type { EventRecord } from '../types';

/** When and where an event is to be held: three answers, which two people may change at once. */
export interface SetForm {
  date: string;
  hours: Pick<SetInput, 'time' | 'end'>;
  place: Omit<SetInput, 'time' | 'end'>;
}

export function formOf({ date, set, time, end_time }: EventRecord): SetForm {
  const { time: start, end, ...place } = setFrom(set ?? { time, end_time });
  return { date: date?.slice(0, 10) ?? '', hours: { time: start, end }, place };
}

export const SET_NAMES: FieldNames<SetForm> = {
  date: (date) => `تاریخ: ${jdate(date) || '—'}`,
  hours: ({ time, end }) => `ساعت: ${fa([time, end].filter(Boolean).join(' تا ')) || '—'}`,
  place: ({ where, customer }) =>
    where === 'here' ? 'مکان: نقطه تعیین‌شده' : `مکان: ${customer?.label || 'بدون مشتری'}`,
};

export const modeOf = (event: EventRecord) => (isPlaced(event) ? 'group' : 'nf');

/** What keeps the form from being saved. */
export const problemOf = ({ date, hours, place }: SetForm, event: EventRecord): string | undefined =>
  setError({ ...hours, ...place }, modeOf(event)) ?? (date ? undefined : 'تاریخ را تعیین کنید.');
