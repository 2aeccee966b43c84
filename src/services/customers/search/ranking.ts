import { fold, tight } from './folding';
import { type ParsedQuery, withoutTitles } from './parseQuery';

/**
 * How well a customer matches, from 1, its very name, to 5, its address. 0 stands for one that was chosen by
 * filters alone.
 */
export type Tier = 0 | 1 | 2 | 3 | 4 | 5;

/** Whether the words stand in the name in the order in which they were typed. */
export function inOrder(words: readonly string[], name: readonly string[]): boolean {
  const places = words.map((word) => name.indexOf(word));
  return places.every((place, at) => at === 0 || place >= (places[at - 1] ?? 0));
}

export function tierOf({ text, bare }: ParsedQuery, name: string, place?: string | null): Tier | undefined {
  if (bare.length === 0) return undefined;
  const words = withoutTitles(fold(name).split(' '));
  const whole = words.join(' ');
  if (whole && (whole === text || whole === bare.join(' '))) return 1;
  if (bare.every((word) => words.includes(word))) return inOrder(bare, words) ? 2 : 3;
  const close = tight(name);
  if (bare.every((word) => close.includes(word))) return 4;
  if (!place) return undefined;
  const closeWithPlace = close + tight(place);
  return bare.every((word) => closeWithPlace.includes(word)) ? 5 : undefined;
}

/** What can be ranked. */
export interface Rankable {
  ctype: string;
  name: string;
  /** On the user's own list. */
  own: boolean;
  /** When it is known already. */
  tier?: Tier;
  /** A second text to look in, such as the address. */
  place?: string | null;
}

const KIND_ORDER = ['doctor', 'pharmacy', 'center'];

export const kindOrder = (ctype: string): number => {
  const at = KIND_ORDER.indexOf(ctype);
  return at < 0 ? KIND_ORDER.length : at;
};

/** By letter codes, as every phone orders them alike. */
export const byText = (a: string, b: string): number => (a < b ? -1 : a > b ? 1 : 0);

interface Key {
  ranks: number[];
  name: string;
}

function keyOf(query: ParsedQuery, row: Rankable): Key {
  const tier = row.tier ?? tierOf(query, row.name, row.place) ?? 9;
  const name = fold(row.name);
  const ranks = [
    query.said.has(row.ctype) ? 0 : 1,
    tier <= 3 ? 0 : tier,
    row.own ? 0 : 1,
    tier,
    kindOrder(row.ctype),
    // the more of the name was typed, the earlier
    -query.text.length / Math.max(1, name.length),
  ];
  return { ranks, name };
}

function compareKeys(a: Key, b: Key): number {
  const at = a.ranks.findIndex((rank, place) => rank !== b.ranks[place]);
  return at < 0 ? byText(a.name, b.name) : (a.ranks[at] ?? 0) - (b.ranks[at] ?? 0);
}

/**
 * The best first; equal ones stay in their order. For short lists: the phone searches its own long ones with
 * `searchKept`, which answers the same.
 */
export function sortRows<Row extends Rankable>(query: ParsedQuery, rows: readonly Row[]): Row[] {
  const keyed = rows.map((row) => ({ row, key: keyOf(query, row) }));
  return keyed.sort((a, b) => compareKeys(a.key, b.key)).map(({ row }) => row);
}
