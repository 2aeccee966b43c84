import { rejecting } from './rejected';
import type { FuEntry, MiEntry, VisitFormState } from './types';

/** A row's own text, by which the AI's is told from the rep's. */
const TEXT = {
  mi: ({ detail }: MiEntry) => detail,
  fus: ({ action }: FuEntry) => action,
};

type List = keyof typeof TEXT;
type RowOf<L extends List> = VisitFormState[L][number];

const textOf = <L extends List>(list: L, row: RowOf<L>) => (TEXT[list] as (row: RowOf<L>) => string)(row);

const rowsOf = <L extends List>(s: VisitFormState, list: L) => s[list] as RowOf<L>[];

type NewRow<L extends List> = Omit<RowOf<L>, 'key' | 'ai' | 'src'>;

export function addRow<L extends List>(s: VisitFormState, list: L, row: NewRow<L>): VisitFormState {
  const seq = s.seq + 1;
  return { ...s, seq, [list]: [...s[list], { key: `k${seq}`, ...row, ai: false }] };
}

/** A row that the rep changes is the rep's; it remembers the AI's text, so that the AI doesn't add it again. */
export function changeRow<L extends List>(
  s: VisitFormState,
  list: L,
  key: string,
  patch: Partial<RowOf<L>>,
): VisitFormState {
  const changed = (row: RowOf<L>) => ({
    ...row,
    ...patch,
    ai: false,
    ...(row.ai && { src: textOf(list, row) }),
  });
  return { ...s, [list]: rowsOf(s, list).map((row) => (row.key === key ? changed(row) : row)) };
}

export function dropRow<L extends List>(s: VisitFormState, list: L, key: string): VisitFormState {
  const row = rowsOf(s, list).find((one) => one.key === key);
  if (!row) return s;
  const isFound = row.ai || row.src !== undefined;
  return {
    ...s,
    [list]: rowsOf(s, list).filter((one) => one !== row),
    rejected: isFound ? rejecting(s.rejected, row.src ?? textOf(list, row)) : s.rejected,
  };
}

/** The rep's rows, then what an analysis found and the rep neither has nor took back. */
export function mergeRows<L extends List>(s: VisitFormState, list: L, found: NewRow<L>[]): VisitFormState {
  const own = rowsOf(s, list).filter(({ ai }) => !ai);
  const known = new Set([...s.rejected, ...own.flatMap((row) => [textOf(list, row), row.src])]);
  const added = found
    .filter((row) => !known.has(textOf(list, row as RowOf<L>)))
    .map((row, index) => ({ ...row, key: `k${s.seq + index + 1}`, ai: true }));
  return { ...s, seq: s.seq + added.length, [list]: [...own, ...added] };
}
