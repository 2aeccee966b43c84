import { useDeferredValue, useState } from 'react';
import {
  type FoundKept,
  isSearchable,
  type KeptCustomerRow,
  type KeptFilters,
  passes,
  searchKept,
  useKeptLists,
  useOwnList,
  usePreparedLists,
} from '@/services/customers';

const STEP = 60;

export interface KeptCustomers {
  /** When the list was fetched, in ms; 0 before the first time. */
  at: number;
  total: number;
  rows: readonly KeptCustomerRow[];
  /** Something was typed or chosen to look for. */
  isSearch: boolean;
  more: () => void;
}

/** In their stored order. */
function allOf(list: readonly KeptCustomerRow[], filters: KeptFilters): FoundKept {
  const rows = list.filter(passes(filters));
  return { total: rows.length, first: (count) => rows.slice(0, count) };
}

/**
 * The customers on the phone that the list shows without a connection; null until they have been read. The own ones are
 * there at once, while all others are still made ready to be searched.
 */
export function useKeptCustomers(
  /** Null while the server is there. */
  user: string | null,
  text: string,
  filters: KeptFilters,
): KeptCustomers | null {
  const mine = useOwnList(user);
  const lists = useKeptLists(user);
  const prepared = usePreparedLists(lists);
  // typing never waits for sixty rows to be drawn
  const typed = useDeferredValue(text);
  const asked = JSON.stringify([typed, filters]);
  const [shown, setShown] = useState({ asked, count: STEP });
  if (shown.asked !== asked) setShown({ asked, count: STEP });

  const { spec, city, center, own } = filters;
  const isSearch = isSearchable(typed) || !!spec || !!city || center !== undefined;
  const needsSearch = isSearch || !own;
  if (!mine || (needsSearch && !(lists && prepared))) return null;

  const found = needsSearch ? searchKept(prepared, typed, filters) : allOf(mine.rows, filters);
  return {
    at: own ? mine.at : (lists?.allAt ?? 0),
    total: found.total,
    rows: found.first(shown.count),
    isSearch,
    more: () => setShown({ asked, count: shown.count + STEP }),
  };
}
