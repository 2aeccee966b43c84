import { addDays, dayText, g2j, JMONTHS, j2g, jmonthDays, partsOf } from '@/core/format';

/** A day of the month before, or of the next. */
export function beside(day: string, by: -1 | 1): string {
  const [year, month] = g2j(...partsOf(day));
  const first = dayText(...j2g(year, month, 1));
  return addDays(first, by < 0 ? -1 : jmonthDays(year, month));
}

export const monthNameOf = (day: string): string => JMONTHS[g2j(...partsOf(day))[1] - 1] ?? '';
