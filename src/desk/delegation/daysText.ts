import { daysBetween, fa, jdate } from '@/core/format';
import type { Delegation } from './Delegation';

/** From when to when a delegation holds, and how much of that is left or how soon it begins. */
export function daysText(delegation: Delegation, today: string): { span: string; left: string } {
  const { start, end } = delegation;
  const span = [start && `از ${jdate(start)}`, end ? `تا ${jdate(end)}` : 'بدون تاریخ پایان'];
  return { span: span.filter(Boolean).join(' '), left: leftText(delegation, today) };
}

function leftText({ state, start, end }: Delegation, today: string): string {
  if (state === 'active' && end) {
    const left = daysBetween(today, end.slice(0, 10));
    return left > 0 ? `${fa(left)} روز مانده` : 'امروز آخرین روز';
  }
  if (state === 'upcoming' && start)
    return `${fa(daysBetween(today, start.slice(0, 10)))} روز دیگر شروع می‌شود`;
  return '';
}
