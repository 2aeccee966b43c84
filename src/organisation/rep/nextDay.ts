import { addDays, isFriday, jdate } from '@/core/format';
import { weekStarted } from '@/day/plans';
import type { RepPageData } from './RepPageData';

interface NextDay {
  day: string;
  /** Its week has begun, so this counts as a change of the plan. */
  locked: boolean;
}

/** The day into which a neglected doctor goes: the server's, as long as that is still to come. */
export function nextDay(
  { next_day, next_locked }: Pick<RepPageData, 'next_day' | 'next_locked'>,
  today: string,
): NextDay {
  if (next_day && next_day > today)
    return { day: next_day, locked: next_locked ?? weekStarted(next_day, today) };
  const tomorrow = addDays(today, 1);
  // a Thursday is proposed like any other day: only Friday is the day of rest
  const day = isFriday(tomorrow) ? addDays(today, 2) : tomorrow;
  return { day, locked: weekStarted(day, today) };
}

/** What is asked before a doctor goes into a rep's plan. */
export const planQuestion = (doctor: string, rep: string, { day, locked }: NextDay): string =>
  [
    `«${doctor}» برای ${jdate(day, true)} در برنامه ${rep} قرار می‌گیرد و به مدرپ اعلان می‌رود.`,
    locked && 'این هفته شروع شده است، پس این ویزیت به‌عنوان تغییر پس از قفل هفته برای مدرپ ثبت می‌شود.',
    'برای روز دیگر، از «تقویم مدرپ» استفاده کنید.',
  ]
    .filter(Boolean)
    .join(' ');
