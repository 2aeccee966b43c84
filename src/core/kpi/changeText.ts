import { fa, num } from '@/core/format';

/** A figure in this period and in the one before. */
export interface Change {
  now?: number | null;
  prev?: number | null;
  /** Both are fractions, so their difference is told in percentage points. */
  pct?: boolean;
  /** A fall is good news, as for invalid visits. */
  lower?: boolean;
}

/** The change in words, and whether it is a good one; with neither a change nor a figure missing, `good` is missing too. */
export function changeText({ now, prev, pct, lower = false }: Change): { text: string; good?: boolean } {
  const change = (now ?? Number.NaN) - (prev ?? Number.NaN);
  if (!change) return { text: 'بدون تغییر از دوره قبل' };
  const size = Math.abs(change);
  const amount = pct
    ? `${fa(Math.round(size * 100))} واحد درصد`
    : prev && prev > 0
      ? `${fa(Math.round((size / prev) * 100))}٪`
      : num(size);
  const rise = change > 0;
  return { text: `${rise ? '▲' : '▼'} ${amount} از دوره قبل`, good: rise !== lower };
}
