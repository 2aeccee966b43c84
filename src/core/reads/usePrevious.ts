import { hashKey, type QueryKey, QueryObserver, type QueryState } from '@tanstack/react-query';
import { useState, useSyncExternalStore } from 'react';
import { cache } from './cache';

/** Whoever shows an answer keeps it fresh: what a change reads anew is read for it too. */
function watch(key: QueryKey, changed: () => void): () => void {
  const read = cache.getQueryCache().find({ queryKey: key, exact: true });
  if (!read) return () => {};
  const options = { ...read.options, queryKey: key, select: undefined, refetchOnMount: false };
  return new QueryObserver(cache, options).subscribe(changed);
}

/**
 * While a read has no answer: the last one that its screen showed, to another query, and when it came. It is looked up
 * in the cache each time, so that it goes when the session does.
 */
export function usePrevious<Data>(
  key: QueryKey,
  result: { data: unknown },
  keep: boolean,
): QueryState<Data> | undefined {
  const [last, setLast] = useState(key);
  const isOther = hashKey(last) !== hashKey(key);
  const answered = keep && result.data !== undefined;
  const needed = keep && !answered && isOther;
  const previous = useSyncExternalStore(
    (changed) => (needed ? watch(last, changed) : () => {}),
    () => (needed ? cache.getQueryState<Data>(last) : undefined),
  );
  const isThere = previous?.data !== undefined;
  // what went with the session is never asked for again
  if (isOther && (answered || (needed && !isThere))) setLast(key);
  return isThere ? previous : undefined;
}
