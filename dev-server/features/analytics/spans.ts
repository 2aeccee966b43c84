/*
 * Turns the period that was asked for into its first and last day, and finds the days to compare
 * it with. `periodOf` picks the way by key: custom days, the calendar year, a line's planning
 * period, or one of the KPI periods. `spanOf` then replaces the comparison span, so that a period
 * still running is set against equally many days. Days are text in the form year-month-day, and
 * both ends belong to the span.
 */
import { addDays, daysBetween, dayText, fa, g2j, isoDay, j2g, jdate, partsOf } from '@/core/format';
import { periodLabel } from '@/core/kpi/periods';
import type { DaySpan } from '@/periods/model/Period';
import type { Company } from '../../company/company';
import { type KpiDays, kpiSpan, planSpan } from '../../company/figures/kpiPeriods';
import type { Line } from '../../company/people/people';
import { Refusal } from '../../ground/calls';

/** The time frame of the dashboard. */
export interface BiSpan extends KpiDays {
  key: string;
  label: string;
  /** The line whose planning period it is. */
  line?: string;
}

export const PERIODS = {
  '30': periodLabel('30'),
  year: 'امسال',
  plan: periodLabel('plan'),
  month: periodLabel('month'),
  last: periodLabel('last'),
  quarter: periodLabel('quarter'),
  custom: 'بازه دلخواه',
} as const;

export const COMPARE = { prev: 'بازه قبل', year: 'سال قبل' } as const;

export interface Frame {
  period: keyof typeof PERIODS;
  from?: string;
  to?: string;
  compare: keyof typeof COMPARE;
}

const LONGEST = 1098;

/** The last day of a period that has come. */
export const lastSeen = ({ end }: DaySpan): string => (daysBetween(isoDay(), end) > 0 ? isoDay() : end);

/** The days of the period, and as many days to compare with as it has seen. */
export function spanOf(company: Company, lines: Line[], { compare, ...frame }: Frame, line?: string): BiSpan {
  const span = periodOf(company, lines, frame, line);
  const { start } = span.now;
  const seen = daysBetween(start, lastSeen(span.now));
  // Of the `before` that `periodOf` gives, the start alone is kept, and for a comparison by year
  // not even that.
  const from = compare === 'year' ? addDays(start, -365) : span.before.start;
  // When a period is in its tenth day, `seen` is 9 and the comparison covers ten days too. The
  // maximum keeps the end from falling before the start when the period is yet to begin.
  return { ...span, before: { start: from, end: addDays(from, Math.max(0, seen)) } };
}

function periodOf(
  company: Company,
  lines: Line[],
  { period: key, from, to }: Omit<Frame, 'compare'>,
  line?: string,
): BiSpan {
  const label = PERIODS[key];
  if (key === 'custom') return { key, ...customSpan(from, to) };
  if (key === 'year') {
    const [year] = g2j(...partsOf(isoDay()));
    const first = (ahead: number) => dayText(...j2g(year + ahead, 1, 1));
    // The end is the day before the next year's first day, so the length of the year needn't be
    // known.
    const until = (ahead: number): DaySpan => ({ start: first(ahead), end: addDays(first(ahead + 1), -1) });
    return { key, label: `${label} (${fa(year)})`, now: until(0), before: until(-1), months: 12 };
  }
  if (key !== 'plan') return { key, label, ...kpiSpan(key) };
  // The planning period brings its own label and line; `scopeOf` then filters the people by that
  // line.
  const plan = planSpan(company, lines, line);
  if (!plan) throw new Refusal(404, 'اکنون دوره برنامه‌ای در جریان نیست.');
  return { ...plan, key, label: plan.period.label, line: plan.period.line };
}

function customSpan(start: string | undefined, end: string | undefined): Omit<BiSpan, 'key'> {
  // Text comparison puts days in the right order because year, month and day have fixed widths.
  if (!start || !end || end < start) throw new Refusal(400, 'بازه دلخواه شروع و پایان لازم دارد.');
  if (start > isoDay()) throw new Refusal(400, 'این بازه هنوز نیامده است.');
  const days = daysBetween(start, end);
  if (days > LONGEST) throw new Refusal(400, 'بازه دلخواه حداکثر سه سال است.');
  // `days` leaves out one of the two ends, hence the extra 1: the 11th to the 20th gives 9, is
  // compared with the 1st to the 10th, and counts as 10 / 30 of a month.
  return {
    label: `${jdate(start)} تا ${jdate(end)}`,
    now: { start, end },
    before: { start: addDays(start, -days - 1), end: addDays(start, -1) },
    months: (days + 1) / 30,
  };
}
