import type { KeptCustomerRow } from '@/services/customers/kept/KeptCustomerRow';
import { isCenter, type KeptFilters, passes } from './KeptFilters';
import { match, type Rows } from './match';
import { type ParsedQuery, parseQuery } from './parseQuery';
import type { PreparedList } from './prepared';
import type { PreparedLists } from './prepareLists';
import { byText } from './ranking';

export interface FoundKept {
  total: number;
  /** The best matches, best first. */
  first(count: number): KeptCustomerRow[];
}

const NOTHING: FoundKept = { total: 0, first: () => [] };

/** A part of the answer: rows of one list, best first. */
interface Part {
  list: PreparedList;
  rows: Rows;
}

/** Which rows the filters let through, 1 or 0 for each: looked up once for many keystrokes. */
interface Choice {
  lists: PreparedLists;
  filters: string;
  mine: Uint8Array;
  others: Uint8Array;
  /** Both lists by name, once somebody wants to see all that the filters leave. */
  byName?: readonly Part[];
}

let latest: Choice | undefined;

function marked(rows: PreparedList['rows'], test: (row: KeptCustomerRow, at: number) => boolean): Uint8Array {
  const marks = new Uint8Array(rows.length);
  for (let at = 0; at < rows.length; at++) if (test(rows[at] as KeptCustomerRow, at)) marks[at] = 1;
  return marks;
}

function choose(lists: PreparedLists, filters: KeptFilters): Choice {
  const named = JSON.stringify(filters);
  if (latest?.lists === lists && latest.filters === named) return latest;
  const test = passes(filters);
  const { mine, all, isMine } = lists;
  latest = {
    lists,
    filters: named,
    mine: marked(mine.rows, test),
    others: marked(all.rows, (row, at) => !filters.own && !isMine[at] && test(row)),
  };
  return latest;
}

function rowsOf(isOpen: Uint8Array): number[] {
  const rows: number[] = [];
  for (let row = 0; row < isOpen.length; row++) if (isOpen[row]) rows.push(row);
  return rows;
}

function sortedByName(list: PreparedList, isOpen: Uint8Array): Part {
  const { kinds, names } = list;
  const order = (a: number, b: number) =>
    (kinds[a] as number) - (kinds[b] as number) || byText(names[a] as string, names[b] as string);
  return { list, rows: rowsOf(isOpen).sort(order) };
}

/** All that the filters leave, the user's own customers first. */
function unsearched(choice: Choice, { text }: ParsedQuery): readonly Part[] {
  const { mine, all } = choice.lists;
  // a first letter orders them already as the whole word will
  if (text)
    return [
      { list: mine, rows: rowsOf(choice.mine) },
      { list: all, rows: rowsOf(choice.others) },
    ];
  choice.byName ??= [sortedByName(mine, choice.mine), sortedByName(all, choice.others)];
  return choice.byName;
}

/** Names count before addresses, and the user's own customers before others that match as well. */
function searched({ lists, mine, others }: Choice, query: ParsedQuery): readonly Part[] {
  const parts = (list: PreparedList, isOpen: Uint8Array) =>
    match(list, query, isOpen).map((rows): Part => ({ list, rows }));
  const own = parts(lists.mine, mine);
  const other = parts(lists.all, others);
  return [own.slice(0, 3), other.slice(0, 3), own.slice(3, 4), other.slice(3, 4), own.slice(4)].flat();
}

const hasText = ({ bare, code }: ParsedQuery) => bare.length > 0 || code !== undefined;

/** Whether a text says enough to be searched for: a first letter doesn't yet. */
export const isSearchable = (typed: string): boolean => hasText(parseQuery(typed));

/** Searches the lists on the phone. Without a text, a specialty, a city or a centre there is nothing to find. */
export function searchKept(lists: PreparedLists | null, typed: string, filters: KeptFilters = {}): FoundKept {
  const query = parseQuery(typed);
  const isTyped = hasText(query);
  const { spec, city, center } = filters;
  if (!lists || !(isTyped || spec || city || center !== undefined)) return NOTHING;

  const choice = choose(lists, filters);
  const parts = isTyped ? searched(choice, query) : unsearched(choice, query);

  // The centre that was asked for comes first, then the kinds that the text names.
  const turnOf = (row: KeptCustomerRow) => (isCenter(row, center) ? 0 : query.said.has(row.ctype) ? 1 : 2);
  const turns = [...(center === undefined ? [] : [0]), ...(query.said.size === 0 ? [] : [1]), 2];
  return {
    total: parts.reduce((sum, { rows }) => sum + rows.length, 0),
    first(count) {
      const found: KeptCustomerRow[] = [];
      for (const turn of turns)
        for (const { list, rows } of parts)
          for (const at of rows) {
            const row = list.rows[at] as KeptCustomerRow;
            if (turnOf(row) !== turn) continue;
            if (found.length === count) return found;
            found.push(row);
          }
      return found;
    },
  };
}
