import { useState } from 'react';

interface InPlace<Row> {
  keyOf: (row: Row) => string | number;
  /** Whether a row that is gone keeps its place, as it was last. */
  stays?: (row: Row) => boolean;
  /** Another list begins with its own order. */
  list?: unknown;
}

/** The rows where they stood before. New ones come at the end: above, they would move the others. */
export function inPlace<Row>(
  rows: readonly Row[],
  before: readonly Row[],
  { keyOf, stays = () => false }: InPlace<Row>,
): Row[] {
  const now = new Map(rows.map((row) => [keyOf(row), row]));
  const known = new Set(before.map(keyOf));
  return [
    ...before.flatMap((row) => now.get(keyOf(row)) ?? (stays(row) ? [row] : [])),
    ...rows.filter((row) => !known.has(keyOf(row))),
  ];
}

/**
 * For a list in which one row after another is tapped, and each tap counts at once: no row moves under the thumb while
 * the list is shown, whatever a new answer says.
 */
export function useInPlace<Row>(rows: readonly Row[], options: InPlace<Row>): readonly Row[] {
  const { keyOf, list } = options;
  const [before, setBefore] = useState({ rows, list });
  const next = before.list === list ? inPlace(rows, before.rows, options) : rows;
  const order = (some: readonly Row[]) => some.map(keyOf).join('\n');
  if (before.list !== list || order(next) !== order(before.rows)) setBefore({ rows: next, list });
  return next;
}
