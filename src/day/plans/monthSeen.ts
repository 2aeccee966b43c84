import type { CalendarData, DayStats } from '../CalendarData';
import { isInCycle } from './monthPlan';

/** What is sent, approved or returned with a month: its visits day by day, and how they cover what doctors need. */
export function monthSeen({ month, stats }: Partial<Pick<CalendarData, 'month' | 'stats'>>) {
  const isPart = ([day, one]: [string, DayStats | null]) =>
    (one?.plan_visits || one?.leave) && isInCycle(month ?? {}, day);
  return {
    plan: [month?.plan?.id, month?.plan?.status, month?.plan?.submitted_at],
    summary: month?.summary,
    days: Object.entries(stats ?? {})
      .filter(isPart)
      .map(([day, one]) => [day, one?.plan_visits, one?.leave])
      .sort(),
  };
}
