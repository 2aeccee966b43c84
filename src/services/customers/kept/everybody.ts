import { kept, textStore } from '@/core/files';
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

export interface FetchedRows {
  /** In ms; 0 before the first fetch. */
  at: number;
  rows: readonly KeptCustomerRow[];
}

export const NEVER: FetchedRows = { at: 0, rows: [] };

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

export async function rowsOf(tuples: readonly CustomerTuple[]): Promise<KeptCustomerRow[]> {
  const pause = pace();
  const rows: KeptCustomerRow[] = [];
  for (const tuple of tuples) {
    if (pause.isDue()) await pause.taken();
    if (Array.isArray(tuple)) rows.push(rowOf(tuple));
  }
  return rows;
}

/** Stands between two customers, and never within a JSON text: there a quotation mark follows a backslash. */
const BETWEEN = '],["';

/** So many letters are parsed, or so many customers written, without a pause. */
const PIECE = { letters: 30_000, rows: 300 };

async function parse(text: string): Promise<FetchedRows> {
  const pause = pace();
  const begin = text.indexOf('[') + 1;
  const { at }: FetchedRows = JSON.parse(`${text.slice(0, begin)}]}`);
  const end = text.lastIndexOf(']');
  const rows: KeptCustomerRow[] = [];
  for (let from = begin; from < end; ) {
    if (pause.isDue()) await pause.taken();
    const cut = text.indexOf(BETWEEN, from + PIECE.letters);
    const to = cut < 0 ? end : cut + 1;
    const tuples: CustomerTuple[] = JSON.parse(`[${text.slice(from, to)}]`);
    for (const tuple of tuples) rows.push(rowOf(tuple));
    from = to + 1;
  }
  return { at, rows };
}

async function toText({ at, rows }: FetchedRows): Promise<string> {
  const pause = pace();
  const pieces: string[] = [];
  for (let from = 0; from < rows.length; from += PIECE.rows) {
    if (pause.isDue()) await pause.taken();
    const tuples = rows
      .slice(from, from + PIECE.rows)
      .map(({ ctype, id, name, sub, city, centers }) => [ctype, id, name, sub, city, centers]);
    pieces.push(JSON.stringify(tuples).slice(1, -1));
  }
  return `{"at":${at},"rows":[${pieces.join(',')}]}`;
}

/** All customers in short: one list for every account of the phone. A damaged one is fetched again. */
export const everybody = kept<FetchedRows>(textStore('offline/'), 'all-customers', {
  empty: NEVER,
  parse: (text) => parse(text).catch(() => NEVER),
  text: toText,
});
