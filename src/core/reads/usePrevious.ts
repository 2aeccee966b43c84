import { hashKey, notifyManager, type QueryKey } from '@tanstack/react-query';
import { useState, useSyncExternalStore } from 'react';
import { cache } from './cache';

const watchCache = (changed: () => void) =>
  cache.getQueryCache().subscribe(notifyManager.batchCalls(changed));
const watchNothing = () => () => {};

/**
 * While a read has no answer: the last one that its screen showed, to another query. It is looked up in the
 * cache each time, so that it goes when the session does.
 */
export function usePrevious<Data>(key: QueryKey, result: { data: unknown }, keep: boolean): Data | undefined {
  const [last, setLast] = useState(key);
  const answered = keep && result.data !== undefined;
  if (answered && hashKey(last) !== hashKey(key)) setLast(key);
  const needed = keep && !answered;
  return useSyncExternalStore(needed ? watchCache : watchNothing, () =>
    needed ? cache.getQueryData<Data>(last) : undefined,
  );
}
