import { type Query as CachedRead, notifyManager, type QueryCacheNotifyEvent } from '@tanstack/react-query';
import { isOffline, meansWait } from '@/core/client';
import { cache } from './cache';
import { isNamed, markStale } from './refresh';

/** A refusal is an answer too: what was read before isn't there for this user any more. */
const isAnswer = (event: QueryCacheNotifyEvent) =>
  event.type === 'updated' &&
  ((event.action.type === 'success' && !event.action.manual) ||
    (event.action.type === 'error' && !meansWait(event.action.error)));

const NEXT_TRY_MS = 15_000;

/**
 * Reads again after a change that the screen has to show, every path that begins with one of these texts: settles once
 * nothing there is as it was read before. `inView` tells the screen by what `useInView` gives it. A reading that fails is
 * tried again; one that nobody shows any more counts no longer.
 */
export function untilRead(prefixes: readonly string[], inView: () => boolean): Promise<void> {
  const answered = new Set<CachedRead>();
  const isOld = (read: CachedRead) =>
    !answered.has(read) &&
    read.state.data !== undefined &&
    isNamed(read.queryKey[0], prefixes) &&
    read.isActive() &&
    read.observers.some(({ options }) => options.meta?.inView === inView);

  return new Promise((done) => {
    const all = cache.getQueryCache();
    const check = () => {
      if (all.getAll().some(isOld)) return;
      stop();
      clearInterval(tries);
      // together with the new answer, not before it is drawn
      notifyManager.schedule(done);
    };
    const stop = all.subscribe((event) => {
      if (isAnswer(event)) answered.add(event.query);
      if (event.type !== 'observerResultsUpdated') check();
    });
    // once the connection is back, everything shown is read anyway
    const tries = setInterval(() => {
      if (!isOffline()) void cache.refetchQueries({ predicate: isOld }, { cancelRefetch: false });
    }, NEXT_TRY_MS);
    void markStale(prefixes);
    check();
  });
}
