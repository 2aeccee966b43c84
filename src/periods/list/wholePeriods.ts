import { rows, type Sent } from '@/core/reads';
import type { PeriodsAdminData } from './PeriodsAdmin';

const NO_DRAFT: PeriodsAdminData['draft'] = {
  title: '',
  start: '',
  end: '',
  select_end: '',
  line: '',
  min_doctors: 0,
  max_doctors: 0,
  visits: {},
};

export type SentPeriodsAdminData = Sent<
  PeriodsAdminData,
  'periods' | 'grades' | 'lines' | 'draft' | 'per_month'
>;

/** The answer with all its lists: one that is empty may come as null, or not at all. */
export const wholePeriods = (answer: SentPeriodsAdminData): PeriodsAdminData => ({
  ...answer,
  periods: rows(answer.periods)
    .filter(({ period }) => period)
    .map((row) => ({
      ...row,
      reps: rows(row.reps).filter(({ rep }) => rep),
      counts: row.counts ?? {},
    })),
  grades: rows(answer.grades),
  lines: rows(answer.lines),
  draft: answer.draft ?? NO_DRAFT,
  per_month: answer.per_month ?? {},
});
