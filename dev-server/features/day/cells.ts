import { satIndex } from '@/core/format';
import { monthDays } from '../../company/plans/planSpans';

/** The month of a day as weeks from Saturday, with nothing before its first day and after its last. */
export function monthCells(day: string): (string | null)[] {
  const days = monthDays(day);
  const before = satIndex(days[0] ?? day);
  const after = (7 - ((before + days.length) % 7)) % 7;
  return [...Array<null>(before).fill(null), ...days, ...Array<null>(after).fill(null)];
}
