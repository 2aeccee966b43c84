import { rows, type Sent } from '@/core/reads';
import type { GradeRulesData } from './GradeRules';

export type SentGradeRulesData = Sent<GradeRulesData, 'scales' | 'labels' | 'lines' | 'products'>;

/** The answer with all its lists: one that is empty may come as null, or not at all. */
export const wholeRules = (answer: SentGradeRulesData): GradeRulesData => ({
  ...answer,
  scales: rows(answer.scales),
  labels: { overall: answer.labels?.overall ?? {} },
  lines: rows(answer.lines)
    .filter(({ line }) => line)
    .map((one) => ({ ...one, guess: rows(one.guess) })),
  products: rows(answer.products),
});
