import { allFigures, rows, type Sent, withFigures } from '@/core/reads';
import { PERIOD_FIGURES, type PeriodSelection } from '@/periods/model';

const VISITS = ['required', 'done', 'planned'] as const;

export type SentPeriodSelection = Sent<
  PeriodSelection,
  'state' | 'counts' | 'periods' | 'products' | 'doctors' | 'suggestions'
>;

/** The answer with all its lists: one that is empty may come as null, or not at all. Figures may come as texts. */
export const wholeSelection = (answer: SentPeriodSelection): PeriodSelection => ({
  ...withFigures(answer, ['free_changes', 'suggestions_total']),
  period: answer.period && withFigures(answer.period, PERIOD_FIGURES),
  state: answer.state ?? { status: 'draft' },
  counts: {
    n: 0,
    need: 0,
    ...allFigures(answer.counts ?? {}),
    by_grade: allFigures(answer.counts?.by_grade ?? {}),
  },
  capacity: answer.capacity && allFigures(answer.capacity),
  progress: answer.progress && allFigures(answer.progress),
  periods: rows(answer.periods),
  products: rows(answer.products).map((row) => withFigures(row, ['need', 'done', 'doctors'])),
  doctors: rows(answer.doctors).map((row) => withFigures(row, VISITS)),
  suggestions: rows(answer.suggestions).map((row) => withFigures(row, ['required'])),
});
