import { skipToken, useQuery } from '@tanstack/react-query';
import { useId } from 'react';
import { type ApiError, api, type Query } from '@/core/client';
import type { ApiRead } from './ApiRead';
import { cache } from './cache';
import { OFF, toRead } from './toRead';
import { useInView } from './useInView';
import { usePolling } from './usePolling';
import { usePrevious } from './usePrevious';

export interface ReadOptions<Data> {
  /** For how many ms an answer counts as new; 15 s if not given. `Infinity`: until a change marks it stale. */
  staleTime?: number;
  /** Reads again every so many ms while its screen is in view. A function decides by the latest answer. */
  refetchInterval?: number | ((latest: Data) => number | false);
  /** `false` sends nothing, and shows what another screen has read. */
  enabled?: boolean;
  /** `false` takes the first failure as final. */
  retry?: false;
  /** In ms, for answers that take the server longer than 30 s. */
  timeout?: number;
  /** Keeps the answer to the query before on screen while the new one loads, and when that failed. */
  keepPrevious?: boolean;
  /** "read": a screen that opens reads even a new answer again. "wait": it also shows nothing before that. */
  onOpen?: 'read' | 'wait';
}

/** Reads the server through the cache. Without a path there is nothing to read, and no data. */
export function useApi<Data>(
  path: string | null,
  query: Query = {},
  options: ReadOptions<Data> = {},
): ApiRead<Data> {
  const { refetchInterval, timeout, keepPrevious = false, onOpen, ...rest } = options;
  const own = useId();
  const inView = useInView();
  const isOwn = path === null || onOpen === 'wait';
  const key = [path ?? OFF, query, ...(isOwn ? [own] : [])];

  const every = (latest: Data | undefined) => {
    if (typeof refetchInterval !== 'function') return refetchInterval ?? false;
    return latest === undefined ? false : refetchInterval(latest);
  };
  const isWatched = usePolling(key, refetchInterval !== undefined && every);

  const result = useQuery<Data, ApiError>(
    {
      ...rest,
      ...(onOpen && { refetchOnMount: 'always' }),
      ...(isOwn && { gcTime: 0 }),
      queryKey: key,
      queryFn: path === null ? skipToken : () => api.get<Data>(path, query, timeout),
      refetchInterval: ({ state }) => isWatched && every(state.data),
      meta: {
        inView,
        lasting: rest.staleTime === Number.POSITIVE_INFINITY,
        brief: rest.staleTime === undefined,
      },
    },
    cache,
  );
  const previous = usePrevious<Data>(key, result, keepPrevious && path !== null);
  return toRead(key, result, previous);
}
