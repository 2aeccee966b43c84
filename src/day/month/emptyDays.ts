import type { CalendarData } from '../CalendarData';
import { isInCycle } from '../plans';
import { wholeSummary } from './wholeSummary';

/** The columns of the week on which people work: Saturday to Wednesday. */
export const WORKING = 5;

/** Working days ahead without a visit. A plan that has none at all isn't begun, and has no gaps either. */
export function emptyDays(
  { month, cells, stats, holidays }: Pick<CalendarData, 'month' | 'cells' | 'stats' | 'holidays'>,
  today: string,
): string[] {
  if (!(wholeSummary(month).visits > 0)) return [];
  return (cells ?? []).flatMap((day, at) => {
    if (!day || at % 7 >= WORKING || day < today || !isInCycle(month, day)) return [];
    const { leave, plan_visits } = stats?.[day] ?? {};
    return leave || plan_visits || holidays?.[day] ? [] : [day];
  });
}
