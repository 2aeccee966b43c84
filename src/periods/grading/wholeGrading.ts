import { rows } from '@/core/reads';
import type { GradingAnswer } from './GradingRow';

/** The answer with all its lists: one that is empty may come as null. */
export const wholeGrading = (answer: GradingAnswer): GradingAnswer => ({
  ...answer,
  rows: rows(answer.rows).filter(({ id }) => id),
  products: rows(answer.products),
  grades: rows(answer.grades),
});
