import { focusManager, type Query, type QueryKey } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useRef, useSyncExternalStore } from 'react';
import { usePageInFront } from '@/core/pages';
import { cache } from './cache';

/** After how many ms an answer is read again. */
type Every<Data> = (latest: Data | undefined) => number | false;

const watchNothing = () => () => {};

/**
 * Tells whether the user can see what is polled. What went on meanwhile shows at once when the screen comes back, from
 * beneath another one or with the whole phone.
 */
export function usePolling<Data>(key: QueryKey, every: Every<Data> | false): boolean {
  const polls = every !== false;
  const isPageInFront = usePageInFront(polls);
  const isAppInFront = useSyncExternalStore(polls ? focusManager.subscribe : watchNothing, () =>
    polls ? focusManager.isFocused() : true,
  );
  const isWatched = isPageInFront && isAppInFront;

  const catchUp = useEffectEvent(() => {
    if (!every) return;
    const isDue = (read: Query) => {
      const ms = read.state.data !== undefined && every(read.state.data as Data);
      return ms !== false && (read.isStale() || Date.now() - read.state.dataUpdatedAt >= ms);
    };
    void cache.refetchQueries({ queryKey: key, exact: true, predicate: isDue }, { cancelRefetch: false });
  });
  const wasAway = useRef(false);
  useEffect(() => {
    if (isWatched && wasAway.current) catchUp();
    wasAway.current = !isWatched;
  }, [isWatched]);
  return isWatched;
}
