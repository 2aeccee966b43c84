import { withFigures } from '@/core/reads';
import type { MonthBlock, MonthSummary } from '../CalendarData';

const NONE: MonthSummary = {
  coverage: 0,
  visits: 0,
  days_planned: 0,
  work_days: 0,
  per_day: 0,
  need: 0,
  planned: 0,
  targets: 0,
};

const FIGURES = [
  'coverage',
  'visits',
  'holidays',
  'leave',
  'need',
  'planned',
  'due',
  'due_planned',
  'targets',
] as const;

/** What the server tells of a month's plan; of one that it says nothing about, that nothing is planned. */
export const wholeSummary = ({ summary }: Pick<MonthBlock, 'summary'>): MonthSummary =>
  summary ? withFigures(summary, FIGURES) : NONE;
