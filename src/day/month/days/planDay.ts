import { fa } from '@/core/format';
import { figure } from '@/core/reads';
import type { DayStats } from '@/day/CalendarData';
import { jday } from '@/day/plans';

/** More visits than this are too many for a day. */
const MOST = 10;

export interface PlanDay {
  /** Under the number of the day. */
  text: string;
  ground: 'leave' | 'empty' | 'off' | 'full' | 'plain';
  opacity: number;
  spoken: string;
}

interface About {
  stats: DayStats | null | undefined;
  /** Nobody works on it: a weekend or a holiday. */
  isFree: boolean;
  isEmpty: boolean;
  isPast: boolean;
  /** Part of what is planned at once. */
  isInCycle: boolean;
}

function groundOf({ stats, isFree, isEmpty, isPast }: About): PlanDay['ground'] {
  if (stats?.leave) return 'leave';
  if (isEmpty) return 'empty';
  if (isPast || isFree) return 'off';
  return (stats?.plan_visits ?? 0) > MOST ? 'full' : 'plain';
}

/** How a day shows in the small grid of the month's plan. */
export function planDay(day: string, about: About): PlanDay {
  const { stats, isFree, isEmpty, isInCycle } = about;
  const visits = figure(stats?.plan_visits) ?? 0;
  const words = stats?.leave ? 'مرخصی' : visits > 0 ? fa(visits) : isEmpty ? '!' : '';
  return {
    text: words,
    ground: groundOf(about),
    opacity: !isInCycle ? 0.3 : isFree && visits === 0 ? 0.5 : 1,
    spoken: `${jday(day)} · ${stats?.leave ? 'مرخصی' : `${fa(visits)} ویزیت در برنامه`}`,
  };
}
