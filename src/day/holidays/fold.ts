import { dayText, g2j, JMONTHS, j2g, partsOf } from '@/core/format';

/** The first day of the running month, with its name: what lies before it is folded away. None in other years. */
export function foldLimit(year: number, today: string): { from: string; month: string } | undefined {
  const [thisYear, month] = g2j(...partsOf(today));
  if (thisYear !== Number(year)) return undefined;
  return { from: dayText(...j2g(thisYear, month, 1)), month: JMONTHS[month - 1] ?? '' };
}
