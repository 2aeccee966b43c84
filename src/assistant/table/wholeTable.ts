import type { Cell, ResultTable } from '../conversation/types';

/** A table as it is drawn: what the server left out is empty. */
export interface WholeTable {
  title: string;
  total: number | string;
  columns: readonly string[];
  rows: readonly (readonly Cell[])[];
}

export function wholeTable({ title, total, columns, rows }: ResultTable): WholeTable {
  const there = (rows ?? []).filter(Boolean);
  return { title: title ?? '', total: total ?? there.length, columns: columns ?? [], rows: there };
}
