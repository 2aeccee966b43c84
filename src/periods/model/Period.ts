import { daysBetween, fa, isoDay, jdate, num } from '@/core/format';
import type { GradeMap } from './grades';

/** From the first day to the last, both included. */
export interface DaySpan {
  start: string;
  end: string;
}

/** A planning period: for whom it holds, and how many visits the doctors chosen for it need. */
export interface Period extends DaySpan {
  id: number;
  title: string;
  /** The last day on which reps choose freely. */
  select_end: string;
  /** The product line's name; without one the period is for all lines. */
  line?: string | null;
  /** The period's length, as the server counts it. */
  days: number;
  /** 0 is no limit. */
  min_doctors: number;
  max_doctors: number;
  /** Visits of one doctor in the whole period. */
  visits: GradeMap;
}

export const PERIOD_FIGURES = ['days', 'min_doctors', 'max_doctors'] as const;

/** What creates or changes a period; `visits` holds every key of `GRADES`. */
export interface PeriodBody extends Omit<Period, 'id' | 'days' | 'line'> {
  line: string;
  approval: true;
}

export type PeriodPhase = 'upcoming' | 'current' | 'ended';

/** A component passes its own day, or it keeps that of its first drawing. */
export function periodPhase(period: DaySpan, day: string = isoDay()): PeriodPhase {
  if (day < period.start) return 'upcoming';
  return day > period.end ? 'ended' : 'current';
}

export function periodWhen(period: DaySpan, day: string = isoDay()): string {
  const phase = periodPhase(period, day);
  if (phase === 'upcoming') return `${fa(daysBetween(day, period.start))} روز تا شروع دوره`;
  return phase === 'ended' ? 'دوره تمام شده است' : `${fa(daysBetween(day, period.end))} روز تا پایان دوره`;
}

export const span = ({ start, end }: DaySpan): string => `${jdate(start)} تا ${jdate(end)}`;

export interface Limits {
  text: string;
  below: boolean;
  above: boolean;
}

/** How a number of doctors stands to the period's limits. */
export function limitsText(period: Pick<Period, 'min_doctors' | 'max_doctors'>, n: number): Limits {
  const { min_doctors: min, max_doctors: max } = period;
  const parts = [`${num(n)} پزشک`];
  if (min) parts.push(`حداقل ${num(min)}`);
  if (max) parts.push(`حداکثر ${num(max)}`);
  return { text: parts.join(' · '), below: !!min && n < min, above: !!max && n > max };
}
