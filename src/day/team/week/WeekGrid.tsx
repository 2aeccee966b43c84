import { useToday } from '@/core/clock';
import { useSteps, useWide } from '@/core/data';
import type { TeamWeek } from '../TeamCalendar';
import { PhoneWeek } from './PhoneWeek';
import { WideWeek } from './WideWeek';

interface WeekGridProps {
  rows: readonly TeamWeek[];
  /** From Saturday to Friday. */
  days: readonly string[];
}

/** The week of every rep, a row each. */
export function WeekGrid({ rows, days }: WeekGridProps) {
  const today = useToday();
  const wide = useWide(600);
  const shown = rows.slice(0, useSteps(rows.length, 12));
  const Week = wide ? WideWeek : PhoneWeek;
  return <Week rows={shown} days={days} today={today} />;
}
