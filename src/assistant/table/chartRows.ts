import type { HBar } from '@/core/kpi';
import { cellNumber, cellText } from './cells';
import type { WholeTable } from './wholeTable';

/** More bars than this say nothing at a glance. */
const MOST_ROWS = 20;

/** The bars of a table whose rows have a name and a number each; null for any other table. */
export function chartRows({ columns, rows }: WholeTable): HBar[] | null {
  if (rows.length < 2 || rows.length > MOST_ROWS) return null;
  const places = columns.map((_, place) => place);
  const label = places.find((place) => rows.some((row) => cellNumber(row[place]) === null));
  const value = places.findLast(
    (place) => place !== label && rows.every((row) => cellNumber(row[place]) !== null),
  );
  if (label === undefined || value === undefined) return null;
  return rows.map((row) => [cellText(row[label]), cellNumber(row[value])]);
}
