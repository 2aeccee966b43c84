import { fa, hm, isoToDate, when } from '@/core/format';
import {
  arrivalFor,
  checkinIso,
  nowHm,
  type VisitArrival,
  type VisitFormState,
  visitStart,
} from '@/visits/state';

type ShownTime = Parameters<typeof arrivalFor>[0] & Pick<VisitFormState, 'edited' | 'analysis'>;

/** The arrival by which a visit that ends "now" began. */
const arrivalNow = (s: ShownTime): VisitArrival | null => (s.checkinNow && !s.offline ? arrivalFor(s) : null);

/** When a visit that ends "now" began, counted back from its end. */
const startOf = (s: ShownTime, now: number) =>
  nowHm(visitStart(s, s.offline ? isoToDate(s.offline.recordedAt) : now));

/** Hour and minute of the check-in, as typed or as they come about. */
export function shownTime(s: ShownTime, now: number): [hour: string, minute: string] {
  const time = s.checkinNow ? (arrivalNow(s)?.at.slice(11, 16) ?? startOf(s, now)) : s.time;
  const [hour = '', minute = ''] = time.split(':');
  return [hour, minute];
}

function beginning(s: ShownTime, now: number): string {
  const arrival = arrivalNow(s);
  if (arrival) return `ورود ${hm(arrival.at)} (${arrival.marked ? 'ثبت حضور' : 'رسیدن به محل'})`;
  const checkin = checkinIso(s);
  if (checkin) return `ورود: ${when(checkin)}`;
  const start = fa(startOf(s, now));
  return s.offline ? `ورود ${start} تا ${hm(s.offline.recordedAt)} (ثبت روی گوشی)` : `ورود ${start} تا اکنون`;
}

/** When the visit began and how long it took, in one line. */
export function timeLine(s: ShownTime, now: number): string {
  const isUsual = !s.edited.duration && s.analysis.result?.duration_minutes == null;
  return `${beginning(s, now)} | مدت ${fa(s.duration) || '—'} دقیقه${isUsual ? ' (پیش‌فرض)' : ''}`;
}
