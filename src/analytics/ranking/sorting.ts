import type { BiFigure } from '../context';

export interface Sort {
  key: string;
  down: boolean;
}

/** What a tap on a column's title does: falling, rising, and back to the server's order. */
export function nextSort(sort: Sort | undefined, key: string): Sort | undefined {
  if (sort?.key !== key) return { key, down: true };
  return sort.down ? { key, down: false } : undefined;
}

/** Another list, for the rows belong to the answer. What is missing comes last either way. */
export function sorted<Row>(rows: readonly Row[], value: (row: Row) => BiFigure, down: boolean): Row[] {
  return [...rows].sort((a, b) => {
    const [one, two] = [value(a), value(b)];
    if (one == null || two == null) return Number(one == null) - Number(two == null);
    return down ? two - one : one - two;
  });
}
