import { rows, type Sent } from '@/core/reads';
import type { GradingAnswer } from './GradingRow';

const known = <Value>(all: Record<string, Value | null> | null | undefined) =>
  Object.fromEntries(
    Object.entries(all ?? {}).flatMap(([product, one]) => (one ? [[product, one] as const] : [])),
  );

export type SentGradingAnswer = Sent<GradingAnswer, 'rows' | 'products' | 'grades'>;

/** The answer with all its lists: one that is empty may come as null. */
export const wholeGrading = (answer: SentGradingAnswer): GradingAnswer => ({
  ...answer,
  rows: rows(answer.rows)
    .filter(({ id }) => id)
    .map((row) => ({ ...row, pending: known(row.pending) })),
  products: rows(answer.products),
  grades: rows(answer.grades),
});
