import { CancelledError } from '@tanstack/react-query';
import { api, noAnswer, type Query } from '@/core/client';
import { cache } from './cache';
import { clearings } from './clearReads';
import { fetchAgain } from './refresh';

/** The last answer that the phone has, however old. */
export const lastRead = <Data>(path: string, query: Query = {}): Data | undefined =>
  cache.getQueryData<Data>([path, query]);

/**
 * Reads exactly this path again, with any query, and gives its answer, or the last one when this reading fails. Whoever
 * shows the path is given it too. Never rejects.
 */
export async function readAnew<Data>(path: string): Promise<Data | undefined> {
  await fetchAgain(path);
  return lastRead<Data>(path);
}

/** Forgets the answers of exactly this path: for what no longer exists. */
export const dropRead = (path: string): void =>
  cache.removeQueries({ predicate: ({ queryKey }) => queryKey[0] === path });

/** Changes the phone's copy of an answer, which holds until it is read again. Nothing comes of `undefined`. */
export const changeRead = <Data>(
  path: string,
  query: Query,
  change: (copy: Data | undefined) => Data | undefined,
): void => void cache.setQueryData<Data>([path, query], change);

/**
 * An answer younger than `staleTime` ms, from the cache or else from the server. Rejects with an `ApiError`, also when
 * the session or its mode ends meanwhile.
 */
export async function fetchOnce<Data>(path: string, query: Query, staleTime: number): Promise<Data> {
  const before = clearings();
  const queryKey = [path, query];
  for (;;) {
    const answer = await cache
      .fetchQuery({ queryKey, queryFn: () => api.get<Data>(path, query), staleTime })
      .catch((failure) => {
        if (!(failure instanceof CancelledError)) throw failure;
      });
    if (clearings() !== before) throw noAnswer('stopped');
    // after a change that was saved meanwhile, only a new answer is right
    if (answer !== undefined && !cache.getQueryState(queryKey)?.isInvalidated) return answer;
  }
}
