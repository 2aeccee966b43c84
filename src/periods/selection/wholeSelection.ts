import { rows } from '@/core/reads';
import type { PeriodSelection } from '@/periods/model';

/** The answer with all its lists: one that is empty may come as null, or not at all. */
export const wholeSelection = (answer: PeriodSelection): PeriodSelection => ({
  ...answer,
  state: answer.state ?? { status: 'draft' },
  counts: { ...answer.counts, by_grade: answer.counts?.by_grade ?? {} },
  periods: rows(answer.periods),
  products: rows(answer.products),
  doctors: rows(answer.doctors),
  suggestions: rows(answer.suggestions),
});
