import { addDays, dayText, g2j, j2g, jmonthDays, partsOf, satIndex } from '@/core/format';

/** The days of the Jalali month that holds a day. */
export function monthDays(day: string): string[] {
  const [year, month] = g2j(...partsOf(day));
  const first = dayText(...j2g(year, month, 1));
  return Array.from({ length: jmonthDays(year, month) }, (_, at) => addDays(first, at));
}

/** The same month as weeks from Saturday, with nothing before its first day and after its last. */
export function monthCells(day: string): (string | null)[] {
  const days = monthDays(day);
  const before = satIndex(days[0] ?? day);
  const after = (7 - ((before + days.length) % 7)) % 7;
  return [...Array<null>(before).fill(null), ...days, ...Array<null>(after).fill(null)];
}
