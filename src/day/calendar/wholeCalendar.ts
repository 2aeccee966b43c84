import { rows } from '@/core/reads';
import type { CalendarData } from '../CalendarData';

type Listed = 'reps' | 'move_days' | 'plans' | 'joined' | 'extra' | 'acts' | 'fus' | 'sugg' | 'gaps';

/** The calendar with all of its lists, whatever the server left out. */
export type WholeCalendar = Omit<CalendarData, Listed> & {
  [List in Listed]: NonNullable<CalendarData[List]>;
};

export const wholeCalendar = (data: CalendarData): WholeCalendar => ({
  ...data,
  week: rows(data.week),
  // an empty place is a day of another month
  cells: data.cells ?? [],
  reps: rows(data.reps),
  move_days: rows(data.move_days),
  plans: rows(data.plans),
  joined: rows(data.joined),
  extra: rows(data.extra),
  acts: rows(data.acts),
  fus: rows(data.fus),
  sugg: rows(data.sugg),
  gaps: rows(data.gaps),
});
