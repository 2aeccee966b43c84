import { keptEach, textStore } from '@/core/files';
import { type FetchedRows, NEVER } from './everybody';
import type { KeptCustomerRow } from './KeptCustomerRow';

export const ownRows = (rows: readonly KeptCustomerRow[]): KeptCustomerRow[] =>
  rows.filter(Boolean).map((row) => ({ ...row, name: row.name ?? '', own: true }));

function parse(text: string): FetchedRows {
  try {
    const { at, rows }: FetchedRows = JSON.parse(text);
    return { at, rows: ownRows(rows) };
  } catch {
    return NEVER;
  }
}

const each = keptEach<FetchedRows>(textStore('offline/'), { empty: NEVER, parse });

/** The customers of one account, with what its screens show without a connection. */
export const ownList = (user: string) => each(`mine-${user}`);
