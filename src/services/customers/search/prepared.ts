import type { KeptCustomerRow } from '@/services/customers/kept/KeptCustomerRow';
import { type Pace, pace } from '@/services/customers/pace';
import { fold, tight } from './folding';
import { withoutTitles } from './parseQuery';
import { byText, kindOrder } from './ranking';

/**
 * A list made ready to be searched at every keystroke. A row is known by its number: equally good matches show in
 * the order of their numbers.
 */
export interface PreparedList {
  rows: readonly KeptCustomerRow[];
  /** The place of each row's kind. */
  kinds: readonly number[];
  /** Folded. */
  names: readonly string[];
  /** Folded, without titles. */
  bareNames: readonly string[];
  tightNames: readonly string[];
  tightAddresses: readonly string[];
  /** The rows, ascending, that hold two letters side by side: see `pairAt`. */
  pairs: ReadonlyMap<number, readonly number[]>;
  /** The rows, ascending, whose names hold a word. */
  words: ReadonlyMap<string, readonly number[]>;
}

/** A number for two letters of a text. */
export const pairAt = (text: string, at: number): number =>
  text.charCodeAt(at) * 0x10000 + text.charCodeAt(at + 1);

/** Longer than any name. */
const LENGTHS = 10_000;

interface Named {
  row: KeptCustomerRow;
  name: string;
}

/** By kind, length of the name, name, and place in the list: what stands in each group is sorted by itself. */
async function inFinalOrder(rows: readonly KeptCustomerRow[], pause: Pace) {
  const groups = new Map<number, Named[]>();
  for (const row of rows) {
    if (pause.isDue()) await pause.taken();
    const name = fold(row.name);
    const key = kindOrder(row.ctype) * LENGTHS + name.length;
    const group = groups.get(key);
    if (group) group.push({ row, name });
    else groups.set(key, [{ row, name }]);
  }
  const inOrder = [...groups].sort(([a], [b]) => a - b).map(([, group]) => group);
  for (const group of inOrder) {
    if (pause.isDue()) await pause.taken();
    group.sort((a, b) => byText(a.name, b.name));
  }
  return inOrder.flat();
}

function note<Key>(lists: Map<Key, number[]>, key: Key, row: number) {
  const list = lists.get(key);
  if (!list) lists.set(key, [row]);
  else if (list[list.length - 1] !== row) list.push(row);
}

export async function prepareList(rows: readonly KeptCustomerRow[]): Promise<PreparedList> {
  const pause = pace();
  const sorted = await inFinalOrder(rows, pause);
  const names = [];
  const bareNames = [];
  const tightNames = [];
  const tightAddresses = [];
  const pairs = new Map<number, number[]>();
  const words = new Map<string, number[]>();
  for (const [at, { row, name }] of sorted.entries()) {
    if (pause.isDue()) await pause.taken();
    const all = name.split(' ');
    const bare = withoutTitles(all);
    const tightName = all.join('');
    const tightAddress = tight(row.address);
    names.push(name);
    bareNames.push(bare.length === all.length ? name : bare.join(' '));
    tightNames.push(tightName);
    tightAddresses.push(tightAddress);
    for (const word of bare) note(words, word, at);
    for (const text of [tightName, tightAddress])
      for (let letter = 0; letter < text.length - 1; letter++) note(pairs, pairAt(text, letter), at);
  }
  return {
    rows: sorted.map(({ row }) => row),
    kinds: sorted.map(({ row }) => kindOrder(row.ctype)),
    names,
    bareNames,
    tightNames,
    tightAddresses,
    pairs,
    words,
  };
}
