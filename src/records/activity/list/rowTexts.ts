import type { Href } from 'expo-router';
import { fa, jdate } from '@/core/format';
import { allFigures } from '@/core/reads';
import { activityNames } from '@/records/definitions';
import type { AttendanceCounts } from '@/records/form';
import { hoursText, type TypeLook } from '@/records/looks';
import type { EventRecord } from '../types';

/** The type of an event, also of one that was recorded without any. */
export const typeOfEvent = ({ of, kind }: Pick<EventRecord, 'of' | 'kind'>): TypeLook =>
  of ?? {
    code: kind ?? '',
    name: activityNames(kind === 'group' ? kind : 'nf').name,
    icon: 'school-outline',
    colour: 'violet',
  };

/** What is ticked off has its page among the records. */
export function eventHref({ id, how }: Pick<EventRecord, 'id' | 'how'>): Href {
  return { pathname: how === 'tick' ? '/record/[id]' : '/activity/[id]', params: { id } };
}

export function attendanceText(attendance: AttendanceCounts | null | undefined): string {
  if (!attendance) return '';
  const { invited, came, stayed } = allFigures(attendance);
  return [
    invited ? `${fa(invited)} دعوت` : '',
    `${fa(came ?? 0)} آمد`,
    stayed ? `${fa(stayed)} تا پایان ماند` : '',
  ]
    .filter(Boolean)
    .join('، ');
}

export const eventDay = (event: Pick<EventRecord, 'date' | 'time' | 'end_time'>): string =>
  event.date ? jdate(event.date) + hoursText(event) : '';
