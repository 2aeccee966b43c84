import { daysBetween } from '@/core/format';
import { type DaySpan, GRADES, type GradeMap } from '@/periods/model';

/** The most visits that a doctor can need in one period. */
export const MOST_VISITS = 60;

/** Both days count. */
export const lengthOf = ({ start, end }: DaySpan): number => daysBetween(start, end) + 1;

/** A month has 30.4 days; half a month more is a month. Whole numbers, or 76 days would be a little under 2.5 months. */
export const monthsOf = (days: number): number => Math.max(1, Math.floor((days * 20 + 304) / 608));

/** Decimals such as 1.15 aren't whole in a computer: without the cut, a half is now and then a little less. */
const half = (value: number) => Math.floor(Number(value.toFixed(6)) + 0.5);

/** What a period of this length gives each grade, by the visits a month that the rules have. */
export function defaultVisits(range: DaySpan, perMonth: GradeMap): Record<string, number> {
  const months = monthsOf(lengthOf(range));
  return Object.fromEntries(
    GRADES.map((grade) => {
      const rate = perMonth[grade];
      return [grade, rate ? Math.min(MOST_VISITS, Math.max(1, half(rate * months))) : 0];
    }),
  );
}
