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

const shown = (filters: CustomerListFilters) => ({ filters, text: filters.q ?? '' });

const typedIn = (text: string) => text.trim() || undefined;

/** The filters of the customer list: from its address, then as the user changes them. */
export function useListFilters(): ListFilters {
  const params = useLocalSearchParams();
  const navigation = useNavigation<{ setParams: (params: object) => void }>();
  const [{ filters, text }, set] = useState(() => shown(initial(params)));

  const setText = (typing: string) => set((now) => ({ ...now, text: typing }));
  // the same function at every letter typed: whoever is given it isn't drawn anew
  const change = (next: CustomerListFilters) =>
    set((now) => ({ ...now, filters: { ...next, q: typedIn(now.text) } }));
  const typed = typedIn(text);
  const settle = useEffectEvent(() => change(filters));
  useEffect(() => {
    if (typed === filters.q) return;
    const timer = setTimeout(() => settle(), PAUSE_MS);
    return () => clearTimeout(timer);
  }, [typed, filters.q]);

  // Taken out of the address once they hold: the same link works again.
  const asked = initial(params);
  const follow = useEffectEvent(() => {
    set(shown(asked));
    const taken = Object.fromEntries(Object.keys(asked).map((name) => [name, undefined]));
    // a page that the app begins with can't change its address before it stands
    setTimeout(() => navigation.setParams(taken));
  });
  const link = asksForMore(asked) ? JSON.stringify(asked) : '';
  useEffect(() => {
    if (link) follow();
  }, [link]);

  const clear = () => set(shown({ type: filters.type, scope: filters.scope }));
  return { filters, change, text, setText, clear };
}
