import { useLocalSearchParams, useNavigation } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { asksForMore, type CustomerListFilters, initial } from './filters';

/** How long the user must have stopped typing. */
const PAUSE_MS = 400;

interface ListFilters {
  filters: CustomerListFilters;
  /** What stands in the search box is always taken along. */
  change: (next: CustomerListFilters) => void;
  text: string;
  setText: (text: string) => void;
  /** Leaves only the tab and whose customers are shown. */
  clear: () => void;
}

/** The filters of the customer list: from its address, then as the user changes them. */
export function useListFilters(): ListFilters {
  const params = useLocalSearchParams();
  const navigation = useNavigation<{ setParams: (params: object) => void }>();
  const [filters, setFilters] = useState(() => initial(params));
  const [text, setText] = useState(filters.q ?? '');

  const typed = text.trim() || undefined;
  const change = (next: CustomerListFilters) => setFilters({ ...next, q: typed });
  const settle = useEffectEvent(() => change(filters));
  useEffect(() => {
    if (typed === filters.q) return;
    const timer = setTimeout(() => settle(), PAUSE_MS);
    return () => clearTimeout(timer);
  }, [typed, filters.q]);

  // Taken out of the address once they hold: the same link works again.
  const asked = initial(params);
  const follow = useEffectEvent(() => {
    setFilters(asked);
    setText(asked.q ?? '');
    const taken = Object.fromEntries(Object.keys(asked).map((name) => [name, undefined]));
    // a page that the app begins with can't change its address before it stands
    setTimeout(() => navigation.setParams(taken));
  });
  const link = asksForMore(asked) ? JSON.stringify(asked) : '';
  useEffect(() => {
    if (link) follow();
  }, [link]);

  const clear = () => {
    setFilters({ type: filters.type, scope: filters.scope });
    setText('');
  };
  return { filters, change, text, setText, clear };
}
