import { daysBetween, fa, jdate } from '@/core/format';
import type { Delegation } from './Delegation';

/** For how long a delegation holds, and how much of that is left. */
export function daysText({ state, start, end }: Delegation, today: string): string {
  const left = end ? daysBetween(today, end.slice(0, 10)) : 0;
  return [
    start && `از ${jdate(start)}`,
    end ? `تا ${jdate(end)}` : 'بدون تاریخ پایان',
    state === 'active' && end && (left > 0 ? `${fa(left)} روز مانده` : 'امروز آخرین روز'),
    state === 'upcoming' && start && `${fa(daysBetween(today, start.slice(0, 10)))} روز دیگر شروع می‌شود`,
  ]
    .filter(Boolean)
    .join(' ');
}
