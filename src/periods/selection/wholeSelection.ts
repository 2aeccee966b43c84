import { rows, type Sent } from '@/core/reads';
import type { PeriodSelection } from '@/periods/model';

export type SentPeriodSelection = Sent<
  PeriodSelection,
  'state' | 'counts' | 'periods' | 'products' | 'doctors' | 'suggestions'
>;

/** The answer with all its lists: one that is empty may come as null, or not at all. */
export const wholeSelection = (answer: SentPeriodSelection): PeriodSelection => ({
  ...answer,
  state: answer.state ?? { status: 'draft' },
  counts: { n: 0, need: 0, ...answer.counts, by_grade: answer.counts?.by_grade ?? {} },
  periods: rows(answer.periods),
  products: rows(answer.products),
  doctors: rows(answer.doctors),
  suggestions: rows(answer.suggestions),
});
