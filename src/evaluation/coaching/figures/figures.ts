import { fa } from '@/core/format';
import type { DimRow } from '@/evaluation/scores';
import type { EvaluationRow, ScoreSummary } from '../types';

type Summary = ScoreSummary | null | undefined;

/** The company's figures, when there are any to compare with. */
export const usable = (company: Summary): ScoreSummary | null => (company?.n ? company : null);

/** How an average stands beside the company's; empty when one of them is missing. */
export function besideCompany(average: number | null | undefined, company: ScoreSummary | null): string {
  if (average == null || company?.avg == null) return '';
  const tenths = Math.round((average - company.avg) * 10);
  if (tenths === 0) return 'برابر میانگین شرکت';
  return `${fa(Math.abs(tenths) / 10)} امتیاز ${tenths > 0 ? 'بالاتر' : 'پایین‌تر'} از شرکت`;
}

export const dimRows = ({ dims }: ScoreSummary, others: Summary): DimRow[] =>
  Object.entries(dims ?? {}).map(([label, pct]) => ({
    key: label,
    label,
    pct,
    ref: others?.dims?.[label] ?? null,
  }));

/** The dimension with the lowest score. A single one says nothing. */
export function weakest({ dims }: ScoreSummary): { label: string; pct: number } | null {
  const scored = Object.entries(dims ?? {}).flatMap(([label, pct]) => (pct === null ? [] : [{ label, pct }]));
  return scored.length > 1 ? scored.reduce((low, one) => (one.pct < low.pct ? one : low)) : null;
}

/** The lowest score for the dimension first; what has none comes last. The rest keeps its order. */
export function byDimension(rows: readonly EvaluationRow[], dim: string | null): readonly EvaluationRow[] {
  if (dim === null) return rows;
  const score = ({ by_dim }: EvaluationRow) => by_dim?.[dim] ?? Number.MAX_VALUE;
  return [...rows].sort((one, two) => score(one) - score(two));
}
