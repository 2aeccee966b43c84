import { isWorkday } from '@/core/format';
import { figure } from '@/core/reads';
import type { CalendarData } from '../CalendarData';
import { isInCycle } from '../plans';
import { wholeSummary } from './wholeSummary';

/** Working days ahead without a visit. A plan that has none at all isn't begun, and has no gaps either. */
export function emptyDays(
  { month, cells, stats, holidays }: Pick<CalendarData, 'month' | 'cells' | 'stats' | 'holidays'>,
  today: string,
): string[] {
  if (!(wholeSummary(month).visits > 0)) return [];
  return (cells ?? []).flatMap((day) => {
    if (!day || !isWorkday(day) || day < today || !isInCycle(month, day)) return [];
    const { leave, plan_visits } = stats?.[day] ?? {};
    return leave || figure(plan_visits) || holidays?.[day] ? [] : [day];
  });
}
