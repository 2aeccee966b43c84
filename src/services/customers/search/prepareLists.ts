import type { KeptLists } from '@/services/customers/kept/KeptLists';
import { type PreparedList, prepareList } from './prepared';
import { kindOrder } from './ranking';

/** An account's lists, ready to be searched. */
export interface PreparedLists {
  mine: PreparedList;
  all: PreparedList;
  /** For each row of `all`, 1 when the customer stands in `mine` too. */
  isMine: Uint8Array;
}

const prepared = new WeakMap<KeptLists['all'], Promise<PreparedList>>();

/** A list that stays the same when the other one is renewed isn't prepared again. */
function once(rows: KeptLists['all']): Promise<PreparedList> {
  const known = prepared.get(rows) ?? prepareList(rows);
  prepared.set(rows, known);
  return known;
}

const numberOf = ({ ctype, id }: { ctype: string; id: number }) => id * 4 + kindOrder(ctype);

let latest: { of: KeptLists; lists: Promise<PreparedLists> } | undefined;

async function prepare(lists: KeptLists): Promise<PreparedLists> {
  const [mine, all] = await Promise.all([once(lists.mine), once(lists.all)]);
  const own = new Set(lists.mine.map(numberOf));
  return { mine, all, isMine: Uint8Array.from(all.rows, (row) => Number(own.has(numberOf(row)))) };
}

/** Takes a slow phone two or three seconds for a large company, in pieces that leave the app usable. */
export function prepareLists(lists: KeptLists): Promise<PreparedLists> {
  if (latest?.of.mine !== lists.mine || latest.of.all !== lists.all)
    latest = { of: lists, lists: prepare(lists) };
  return latest.lists;
}
