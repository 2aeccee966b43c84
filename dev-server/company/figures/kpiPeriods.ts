import { addDays, daysBetween, dayText, g2j, isoDay, j2g, partsOf } from '@/core/format';
import { type KpiPeriod, type PeriodId, periodLabel } from '@/core/kpi/periods';
import type { GradeMap } from '@/periods/model/grades';
import type { DaySpan } from '@/periods/model/Period';
import type { Line } from '../people/people';
import { type Planning, periodsOf, type StoredPeriod } from '../periods/periods';

/** What key figures are counted over: the days of a period, and those of the one before it. */
export interface KpiDays {
  now: DaySpan;
  before: DaySpan;
  /** Its length: monthly targets hold that many times. */
  months: number;
  /** Visits that a doctor of each grade needs in the whole period, where a planning period says so. */
  visits?: GradeMap;
}

export interface KpiSpan extends KpiDays {
  period: KpiPeriod;
}

/** The days of some Jalali months, counted from the month of today. */
function monthsFrom(first: number, count: number): DaySpan {
  const [year, month] = g2j(...partsOf(isoDay()));
  const start = (ahead: number) => {
    const at = month - 1 + ahead;
    return dayText(...j2g(year + Math.floor(at / 12), (((at % 12) + 12) % 12) + 1, 1));
  };
  return { start: start(first), end: addDays(start(first + count), -1) };
}

/** How many months of its season are gone. */
const seasonMonth = () => (g2j(...partsOf(isoDay()))[1] - 1) % 3;

export function kpiSpan(key: Exclude<PeriodId, 'plan'>): KpiSpan {
  const period = { key, label: periodLabel(key) };
  const today = isoDay();
  switch (key) {
    case '30':
      return {
        period,
        now: { start: addDays(today, -29), end: today },
        before: { start: addDays(today, -59), end: addDays(today, -30) },
        months: 1,
      };
    case 'month':
      return { period, now: monthsFrom(0, 1), before: monthsFrom(-1, 1), months: 1 };
    case 'last':
      return { period, now: monthsFrom(-1, 1), before: monthsFrom(-2, 1), months: 1 };
    case 'quarter':
      return {
        period,
        now: monthsFrom(-seasonMonth(), 3),
        before: monthsFrom(-seasonMonth() - 3, 3),
        months: 3,
      };
  }
}

/** The planning period of a line that runs today. */
const runningPeriod = (company: Pick<Planning, 'periods'>, line: Line): StoredPeriod | undefined =>
  periodsOf(company, { line }).find(({ start, end }) => start <= isoDay() && end >= isoDay());

/** The planning period of the asked line, or of the first that has one. None: there is nothing to measure. */
export function planSpan(
  company: Pick<Planning, 'periods'>,
  lines: Line[],
  asked?: string,
): KpiSpan | undefined {
  const running = lines.flatMap((line) => {
    const period = runningPeriod(company, line);
    return period ? [{ line: line.name, period }] : [];
  });
  const found = asked ? running.find(({ line }) => line === asked) : running[0];
  if (!found) return undefined;
  const { line, period } = found;
  const { title, start, end, visits } = period;
  const length = daysBetween(start, end) + 1;
  return {
    period: {
      key: 'plan',
      label: title,
      line,
      choices: running.map((one) => ({ line: one.line, label: one.line })),
    },
    now: { start, end },
    before: { start: addDays(start, -length), end: addDays(start, -1) },
    months: length / 30,
    visits,
  };
}
