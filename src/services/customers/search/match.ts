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

function holdsAll(words: readonly string[], text: string, other = ''): boolean {
  for (const word of words) if (!text.includes(word) && !other.includes(word)) return false;
  return true;
}

/** The matching rows by tier: see `tierOf`, which says the same of a single customer. */
export function match(
  { rows, bareNames, tightNames, tightAddresses, pairs, words }: PreparedList,
  { text, bare, code }: ParsedQuery,
  isOpen: Uint8Array,
): Rows[] {
  const tiers: [number[], number[], number[], number[], number[]] = [[], [], [], [], []];
  const [same, ordered, mixed, within, address] = tiers;
  if (code !== undefined)
    for (let row = 0; row < rows.length; row++) if (isOpen[row] && rows[row]?.id === code) same.push(row);
  const numbered = new Set(same);
  const counts = (row: number) => isOpen[row] === 1 && (numbered.size === 0 || !numbered.has(row));

  const whole: number[] = [];
  const name = bare.join(' ');
  for (const row of shortest(bare.map((word) => words.get(word)))) {
    if (!counts(row)) continue;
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
  let at = 0;
  for (const row of shortest(bare.flatMap(pairsOf).map((pair) => pairs.get(pair)))) {
    while ((whole[at] ?? row) < row) at++;
    if (whole[at] === row || !counts(row)) continue;
    const place = tightAddresses[row] as string;
    if ((isSure && !place) || holdsAll(bare, tightNames[row] as string)) within.push(row);
    else if (place && holdsAll(bare, tightNames[row] as string, place)) address.push(row);
  }
  if (numbered.size > 0) same.sort((a, b) => a - b);
  return tiers;
}
