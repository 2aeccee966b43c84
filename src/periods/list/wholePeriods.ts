import { allFigures, rows, type Sent, withFigures } from '@/core/reads';
import { PERIOD_FIGURES } from '@/periods/model';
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

const OF_REP = ['need', 'done', 'full', 'rate', 'expected', 'doctors'] as const;

export type SentPeriodsAdminData = Sent<
  PeriodsAdminData,
  'periods' | 'grades' | 'lines' | 'draft' | 'per_month'
>;

/** The answer with all its lists: one that is empty may come as null, or not at all. Figures may come as texts. */
export const wholePeriods = (answer: SentPeriodsAdminData): PeriodsAdminData => ({
  ...answer,
  periods: rows(answer.periods)
    .filter(({ period }) => period)
    .map((row) => ({
      ...withFigures(row, ['need', 'done']),
      period: withFigures(row.period, PERIOD_FIGURES),
      reps: rows(row.reps)
        .filter(({ rep }) => rep)
        .map((one) => withFigures(one, OF_REP)),
      counts: allFigures(row.counts ?? {}),
    })),
  grades: rows(answer.grades),
  lines: rows(answer.lines),
  draft: answer.draft ? withFigures(answer.draft, ['min_doctors', 'max_doctors']) : NO_DRAFT,
  per_month: answer.per_month ?? {},
});
