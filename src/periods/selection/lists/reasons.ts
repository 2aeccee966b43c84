import type { SuggestedDoctor } from '@/periods/model';

/** Why a doctor is suggested; the grade shows anyway. */
export const reasonsOf = ({ why }: Pick<SuggestedDoctor, 'why'>): string[] =>
  (why ?? []).filter((text) => !text.startsWith('گرید'));

/** Each reason with the number of doctors for whom it holds, in the order in which they come up. */
export function countReasons(rows: readonly Pick<SuggestedDoctor, 'why'>[]) {
  const counts = new Map<string, number>();
  for (const reason of rows.flatMap((row) => [...new Set(reasonsOf(row))]))
    counts.set(reason, (counts.get(reason) ?? 0) + 1);
  return [...counts].map(([reason, n]) => ({ id: reason, label: reason, n }));
}
