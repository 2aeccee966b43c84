import { pace } from '@/services/customers/pace';
import type { CustomerType } from '@/services/customers/reference';
import type { KeptCustomerRow } from './KeptCustomerRow';

/** A customer as it travels and lies in the file: there may be fifty thousand. */
export type CustomerTuple = [
  ctype: CustomerType,
  id: number,
  name: string | null,
  sub: string | null,
  city: string | null,
  centers?: readonly number[] | null,
];

/** One name of digits only, sent as a number, would stop the search in all others. */
const textOf = (value: string | number | null) => (typeof value === 'number' ? String(value) : value);

const rowOf = ([ctype, id, name, sub, city, centers]: CustomerTuple): KeptCustomerRow => ({
  ctype,
  id,
  name: textOf(name) ?? '',
  sub: textOf(sub),
  city: textOf(city),
  centers: centers ?? [],
});

/** So much is parsed without a pause. */
const PIECE_LETTERS = 30_000;

/** Finds where the list ends that is open at `from`. */
function endOfList(text: string, from: number): number {
  let depth = 1;
  for (const { 0: sign, index } of text.slice(from).matchAll(/"(?:[^"\\]|\\.)*"|[[\]]/g)) {
    if (sign === '[') depth += 1;
    if (sign === ']') depth -= 1;
    if (depth === 0) return from + index;
  }
  throw new SyntaxError('a list without an end');
}

/**
 * Reads a list of customers out of a JSON text, in pieces that leave the app usable. `begin` is the place after its
 * bracket; answers the place of the other one too.
 */
export async function readRows(
  text: string,
  begin: number,
): Promise<{ rows: KeptCustomerRow[]; end: number }> {
  const pause = pace();
  // never found within a text of its own: there a quotation mark follows a backslash
  const between = /\]\s*,\s*(?=\[")/g;
  const rows: KeptCustomerRow[] = [];
  for (let from = begin; ; from = between.lastIndex) {
    if (pause.isDue()) await pause.taken();
    between.lastIndex = from + PIECE_LETTERS;
    const cut = between.exec(text);
    const to = cut ? cut.index + 1 : endOfList(text, from);
    const tuples: CustomerTuple[] = JSON.parse(`[${text.slice(from, to)}]`);
    for (const tuple of tuples) if (Array.isArray(tuple)) rows.push(rowOf(tuple));
    if (!cut) return { rows, end: to };
  }
}
