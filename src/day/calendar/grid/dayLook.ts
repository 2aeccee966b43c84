import { fa } from '@/core/format';
import { allFigures } from '@/core/reads';
import type { DayStats } from '@/day/CalendarData';
import { jday } from '@/day/plans/jday';

/** What happens on a day, each with a dot of its own colour. */
export type DayMark = 'leave' | 'done' | 'planned' | 'missed' | 'acts' | 'joined';

const MARKS: readonly DayMark[] = ['leave', 'done', 'planned', 'missed', 'acts', 'joined'];

const OFF = 'تعطیل';

interface DayLook {
  marks: readonly DayMark[];
  /** A few words, where there is room for them. */
  caption: string;
  spoken: string;
}

function captionOf(stats: DayStats | null | undefined, holiday: string | undefined, isAhead: boolean) {
  const { leave, planned, done, visits, joined } = stats ?? {};
  const plans = (planned ?? 0) + (done ?? 0);
  if (leave) return 'مرخصی';
  // what had been planned for a past day says little: there the visits count
  if (isAhead && plans > 0) return `${fa(plans)} برنامه`;
  if (visits) return `${fa(visits)} ویزیت`;
  if (joined) return `${fa(joined)} همراهی`;
  return holiday ? OFF : '';
}

/** How a day of the month grid tells what it holds. */
export function dayLook(
  day: string,
  told: DayStats | null | undefined,
  holiday: string | undefined,
  today: string,
): DayLook {
  const stats = told && allFigures(told);
  const caption = captionOf(stats, holiday, day >= today);
  const joined = stats?.joined ? `${fa(stats.joined)} همراهی` : '';
  const words = joined && caption !== joined ? `${caption} | ${joined}` : caption;
  return {
    marks: MARKS.filter((mark) => stats?.[mark]),
    caption,
    spoken: [jday(day), holiday && `${OFF}: ${holiday}`, caption !== OFF && words]
      .filter(Boolean)
      .join(' · '),
  };
}
