import type { Query as CachedRead } from '@tanstack/react-query';
import { api, type Query } from '@/core/client';
import { cache } from './cache';

const inView = ({ observers }: CachedRead) => observers.some(({ options }) => options.meta?.inView?.());

/**
 * Marks reads stale and reads again those that are on screen. Pages beneath and other tabs follow on their
 * own: on a weak connection a save would otherwise wait for all of them.
 */
async function refresh(matches: (path: string) => boolean): Promise<void> {
  const found = (read: CachedRead) => matches(String(read.queryKey[0]));
  await cache.invalidateQueries({ predicate: found, refetchType: 'none' });
  void cache.refetchQueries({ type: 'active', predicate: (read) => found(read) && !inView(read) });
  await cache.refetchQueries({ type: 'active', predicate: (read) => found(read) && inView(read) });
}

/** Every read whose path begins with one of these texts: "/me" means "/meta" as well. Never rejects. */
export const markStale = (prefixes: readonly string[]): Promise<void> =>
  refresh((path) => prefixes.some((prefix) => path.startsWith(prefix)));

/** Exactly this path, with any query. Never rejects. */
export const fetchAgain = (path: string): Promise<void> => refresh((one) => one === path);

/** Forgets the answers of exactly this path: for what no longer exists. */
export const dropRead = (path: string): void =>
  cache.removeQueries({ predicate: ({ queryKey }) => queryKey[0] === path });

/** An answer younger than `staleTime` ms, from the cache or else from the server. Rejects if the session ends. */
export const fetchOnce = <Data>(path: string, query: Query, staleTime: number): Promise<Data> =>
  cache.fetchQuery({ queryKey: [path, query], queryFn: () => api.get<Data>(path, query), staleTime });

/** What is on screen, after the connection was lost. */
export const refreshShown = (): Promise<void> =>
  cache.refetchQueries({ type: 'active' }, { cancelRefetch: false });

/**
 * For another account or mode: forgets every answer, also those still under way. What stays on screen is
 * read anew, a moment later: most of it is about to go.
 */
export function clearReads(): void {
  for (const read of cache.getQueryCache().getAll()) {
    if (read.getObserversCount()) read.reset();
    else cache.getQueryCache().remove(read);
  }
  setTimeout(refreshShown);
}
