import { fa, hm, when } from '@/core/format';
import {
  arrivalFor,
  checkinIso,
  isoToDate,
  nowHm,
  type VisitArrival,
  type VisitFormState,
  visitStart,
} from '@/visits/state';

/** The arrival by which a visit that ends "now" began. */
const arrivalNow = (s: VisitFormState): VisitArrival | null =>
  s.checkinNow && !s.offline ? arrivalFor(s) : null;

/** When a visit that ends "now" began, counted back from its end. */
const startOf = (s: VisitFormState, now: number) =>
  nowHm(visitStart(s, s.offline ? isoToDate(s.offline.recordedAt) : now));

/** Hour and minute of the check-in, as typed or as they come about. */
export function shownTime(s: VisitFormState, now: number): [hour: string, minute: string] {
  const time = s.checkinNow ? (arrivalNow(s)?.at.slice(11, 16) ?? startOf(s, now)) : s.time;
  const [hour = '', minute = ''] = time.split(':');
  return [hour, minute];
}

function beginning(s: VisitFormState, now: number): string {
  const arrival = arrivalNow(s);
  if (arrival) return `ورود ${hm(arrival.at)} (${arrival.marked ? 'ثبت حضور' : 'رسیدن به محل'})`;
  const checkin = checkinIso(s);
  if (checkin) return `ورود: ${when(checkin)}`;
  const start = fa(startOf(s, now));
  return s.offline ? `ورود ${start} تا ${hm(s.offline.recordedAt)} (ثبت روی گوشی)` : `ورود ${start} تا اکنون`;
}

/** When the visit began and how long it took, in one line. */
export function timeLine(s: VisitFormState, now: number): string {
  const isUsual = !s.edited.duration && s.analysis.result?.duration_minutes == null;
  return `${beginning(s, now)} | مدت ${fa(s.duration) || '—'} دقیقه${isUsual ? ' (پیش‌فرض)' : ''}`;
}
