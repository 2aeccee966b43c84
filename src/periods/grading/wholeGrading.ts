import { rows, type Sent, withFigures } from '@/core/reads';
import type { GradingAnswer } from './GradingRow';

const known = <Value>(all: Record<string, Value | null> | null | undefined) =>
  Object.fromEntries(
    Object.entries(all ?? {}).flatMap(([product, one]) => (one ? [[product, one] as const] : [])),
  );

/** By product. That somebody is no KOL may come as the text "0". */
const withKol = <Grade extends { kol?: unknown }>(all: Record<string, Grade> | null | undefined) =>
  Object.fromEntries(
    Object.entries(all ?? {}).map(([product, one]) => [product, one && withFigures(one, ['kol'])]),
  );

export type SentGradingAnswer = Sent<GradingAnswer, 'rows' | 'products' | 'grades'>;

/** The answer with all its lists: one that is empty may come as null. */
export const wholeGrading = (answer: SentGradingAnswer): GradingAnswer => ({
  ...answer,
  rows: rows(answer.rows)
    .filter(({ id }) => id)
    .map((row) => ({
      ...withFigures(row, ['kol']),
      grades: withKol(row.grades),
      pending: known(withKol(row.pending)),
    })),
  products: rows(answer.products),
  grades: rows(answer.grades),
});
