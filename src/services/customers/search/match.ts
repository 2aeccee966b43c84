import type { ParsedQuery } from './parseQuery';
import { type PreparedList, pairAt } from './prepared';
import { inOrder } from './ranking';

/** Row numbers of one list, ascending. */
export type Rows = readonly number[];

const NONE: Rows = [];

/** No row stands in all of these lists that doesn't stand in the shortest. */
function shortest(lists: readonly (Rows | undefined)[]): Rows {
  let best: Rows | undefined;
  for (const list of lists) {
    if (!list) return NONE;
    if (!best || list.length < best.length) best = list;
  }
  return best ?? NONE;
}

const pairsOf = (word: string): number[] =>
  Array.from({ length: word.length - 1 }, (_, at) => pairAt(word, at));

/** Plain loops: these tests run over many thousand rows at every keystroke. */
function holdsAll(words: readonly string[], text: string, other: string): boolean {
  for (let at = 0; at < words.length; at++) {
    const word = words[at] as string;
    if (!text.includes(word) && !other.includes(word)) return false;
  }
  return true;
}

/** The matching rows by tier: see `tierOf`, which says the same of a single customer. */
export function match(
  { rows, bareNames, tightNames, tightAddresses, pairs, words }: PreparedList,
  { text, bare, code }: ParsedQuery,
  marks: Uint8Array,
): Rows[] {
  const tiers: [number[], number[], number[], number[], number[]] = [[], [], [], [], []];
  const [same, ordered, mixed, within, address] = tiers;
  let isOpen = marks;
  if (code !== undefined) {
    for (let row = 0; row < rows.length; row++) if (marks[row] && rows[row]?.id === code) same.push(row);
    isOpen = marks.slice();
    for (const row of same) isOpen[row] = 0;
  }

  const whole: number[] = [];
  const name = bare.join(' ');
  const named = shortest(bare.map((word) => words.get(word)));
  for (let at = 0; at < named.length; at++) {
    const row = named[at] as number;
    if (!isOpen[row]) continue;
    const found = bareNames[row] as string;
    if (found === text || found === name) same.push(row);
    else if (bare.length === 1) ordered.push(row);
    else {
      const all = found.split(' ');
      if (!bare.every((word) => all.includes(word))) continue;
      (inOrder(bare, all) ? ordered : mixed).push(row);
    }
    whole.push(row);
  }

  // two letters are all that these rows were looked up by
  const isSure = bare.length === 1 && name.length === 2;
  const near = shortest(bare.flatMap(pairsOf).map((pair) => pairs.get(pair)));
  let next = 0;
  for (let at = 0; at < near.length; at++) {
    const row = near[at] as number;
    while (next < whole.length && (whole[next] as number) < row) next++;
    if (whole[next] === row || !isOpen[row]) continue;
    const place = tightAddresses[row] as string;
    if ((isSure && !place) || holdsAll(bare, tightNames[row] as string, '')) within.push(row);
    else if (place && holdsAll(bare, tightNames[row] as string, place)) address.push(row);
  }
  if (code !== undefined) same.sort((a, b) => a - b);
  return tiers;
}
