import { fa } from '@/core/format';
import type { MonthSummary } from '@/day/CalendarData';

const DOCTORS: Readonly<Record<string, string>> = {
  period: 'پزشک انتخاب تأییدشده دوره',
  mixed: 'پزشک دوره و فهرست فعلی',
};

/** What the plan is measured against. Without a basis there is a list; with an empty one there is none. */
export function explanation({ basis, basis_fa, planned, need, targets }: MonthSummary, noun: string): string {
  if (basis === undefined)
    return `${fa(planned)} از ${fa(need)} ویزیت لازم برای ${fa(targets)} پزشک فهرست هدف فعلی در برنامه است (ویزیت لازم دوره برنامه‌ریزی، یا بیرون از دوره فرکانس گرید).`;
  if (!basis) return `هدف ویزیتی برای این ${noun} نیست: فهرستی برای ویزیت ندارید.`;
  if (basis === 'capacity')
    return `${fa(planned)} ویزیت از هدف ${fa(need)} این ${noun} در برنامه یا انجام‌شده است (ظرفیت ماهانه؛ فهرست پزشکان ویزیتی لازم ندارد).`;
  const doctors = (Object.hasOwn(DOCTORS, basis) && DOCTORS[basis]) || 'پزشک فهرست هدف فعلی';
  const about = [basis_fa, 'ویزیت هر پزشک تا اندازه لازم او'].filter(Boolean).join('؛ ');
  return `${fa(planned)} از ${fa(need)} ویزیت هدف این ${noun} برای ${fa(targets)} ${doctors} در برنامه یا انجام‌شده است (${about}).`;
}

/** The visits that an automatic plan still has to spread. */
export function visitsLeft({ due, due_planned, need, planned }: MonthSummary): number {
  return Math.max(0, due == null ? need - planned : due - (due_planned ?? 0));
}
