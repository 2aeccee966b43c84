import { QueryClient } from '@tanstack/react-query';
import { ApiError, isOffline } from '@/core/client';

declare module '@tanstack/react-query' {
  interface Register {
    queryMeta: {
      /** Whether the user looks at the screen that shows the read. */
      inView?: () => boolean;
      /** Kept for as long as the session. */
      lasting?: boolean;
      /** Its answers count as new for seconds only: any change makes them old. */
      brief?: boolean;
    };
  }
}

/** The server would refuse it again, or there is no way to it. */
const isFinal = (error: unknown) =>
  error instanceof ApiError && (error.status === 0 ? isOffline() : error.status >= 400 && error.status < 500);

/** The one cache of what the server answered. */
export const cache = new QueryClient({
  defaultOptions: {
    queries: {
      staleTime: 15_000,
      gcTime: Number.POSITIVE_INFINITY,
      retry: (failures, error) => failures < 2 && !isFinal(error),
      // The client knows better than the phone whether the server can be reached.
      networkMode: 'always',
      refetchOnReconnect: false,
      refetchOnWindowFocus: false,
    },
  },
});

/** How many answers stay that no screen shows: what a rep looked at in the morning still opens without a signal. */
const KEPT = 200;

cache.getQueryCache().subscribe(({ type }) => {
  if (type !== 'added') return;
  const unshown = cache.getQueryCache().findAll({
    fetchStatus: 'idle',
    predicate: ({ state, observers, meta }) =>
      state.data !== undefined && !observers.length && !meta?.lasting,
  });
  if (unshown.length <= KEPT) return;
  cache
    .getQueryCache()
    .remove(unshown.reduce((a, b) => (a.state.dataUpdatedAt <= b.state.dataUpdatedAt ? a : b)));
});
