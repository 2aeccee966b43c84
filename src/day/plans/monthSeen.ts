import type { CalendarData, DayStats, MonthSummary } from '../CalendarData';
import { coverageLevel, isInCycle } from './monthPlan';

/**
 * What is decided about a plan. Its other figures also count visits that were made meanwhile, planned or not: of the
 * coverage only how good it is.
 */
export const summarySeen = (summary: MonthSummary | null | undefined) => [
  summary?.visits,
  summary?.days_planned,
  summary?.leave,
  coverageLevel(summary?.coverage ?? 0),
];

/** What is sent, approved or returned with a month: its visits day by day, and how they cover what doctors need. */
export function monthSeen({ month, stats }: Partial<Pick<CalendarData, 'month' | 'stats'>>) {
  const isPart = ([day, one]: [string, DayStats | null]) =>
    (one?.plan_visits || one?.leave) && isInCycle(month ?? {}, day);
  return {
    plan: [month?.plan?.id, month?.plan?.status, month?.plan?.submitted_at],
    summary: summarySeen(month?.summary),
    days: Object.entries(stats ?? {})
      .filter(isPart)
      .map(([day, one]) => [day, one?.plan_visits, one?.leave])
      .sort(),
  };
}
