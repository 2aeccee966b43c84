import { kept, textStore } from '@/core/files';
import { pace } from '@/services/customers/pace';
import type { KeptCustomerRow } from './KeptCustomerRow';
import { readRows } from './readRows';

export interface FetchedRows {
  /** In ms; 0 before the first fetch. */
  at: number;
  rows: readonly KeptCustomerRow[];
}

export const NEVER: FetchedRows = { at: 0, rows: [] };

async function parse(text: string): Promise<FetchedRows> {
  const begin = text.indexOf('[') + 1;
  const { rows, end } = await readRows(text, begin);
  const { at }: FetchedRows = JSON.parse(text.slice(0, begin) + text.slice(end));
  return { at, rows };
}

/** So many customers are written without a pause. */
const PIECE_ROWS = 300;

async function toText({ at, rows }: FetchedRows): Promise<string> {
  const pause = pace();
  const pieces: string[] = [];
  for (let from = 0; from < rows.length; from += PIECE_ROWS) {
    if (pause.isDue()) await pause.taken();
    const tuples = rows
      .slice(from, from + PIECE_ROWS)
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
