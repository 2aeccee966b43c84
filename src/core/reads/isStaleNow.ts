import type { Query } from '@tanstack/react-query';

/**
 * Whether what is shown isn't new any more, by the clock: the cache itself goes by timers, and none of them runs while the
 * phone is put away.
 */
export const isStaleNow = (read: Query): boolean =>
  read.observers.some(({ options }) => read.isStaleByTime(Number(options.staleTime)));
