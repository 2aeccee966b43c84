import { useDeferredValue, useState } from 'react';
import {
  type FoundKept,
  type KeptCustomerRow,
  type KeptFilters,
  type KeptLists,
  passes,
  searchKept,
  useKeptLists,
  usePreparedLists,
} from '@/services/customers';

const STEP = 60;

export interface KeptCustomers {
  lists: KeptLists;
  total: number;
  rows: readonly KeptCustomerRow[];
  /** Something was typed or chosen to look for. */
  isSearch: boolean;
  more: () => void;
}

/** The own list, in its stored order. */
function ownList({ mine }: KeptLists, filters: KeptFilters): FoundKept {
  const rows = mine.filter(passes(filters));
  return { total: rows.length, first: (count) => rows.slice(0, count) };
}

/** The customers on the phone that the list shows without a connection; null until they have been read. */
export function useKeptCustomers(
  /** Null while the server is there. */
  user: string | null,
  text: string,
  filters: KeptFilters,
): KeptCustomers | null {
  const lists = useKeptLists(user);
  const prepared = usePreparedLists(lists);
  // typing never waits for sixty rows to be drawn
  const typed = useDeferredValue(text);
  const asked = JSON.stringify([typed, filters]);
  const [shown, setShown] = useState({ asked, count: STEP });
  if (shown.asked !== asked) setShown({ asked, count: STEP });
  if (!lists || !prepared) return null;

  const { spec, city, center, own } = filters;
  const isSearch = typed.trim() !== '' || !!spec || !!city || center !== undefined;
  const found = isSearch || !own ? searchKept(prepared, typed, filters) : ownList(lists, filters);
  return {
    lists,
    total: found.total,
    rows: found.first(shown.count),
    isSearch,
    more: () => setShown({ asked, count: shown.count + STEP }),
  };
}
