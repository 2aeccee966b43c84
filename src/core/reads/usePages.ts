import { type InfiniteData, useInfiniteQuery } from '@tanstack/react-query';
import { type ApiError, api, type Query } from '@/core/client';
import type { ApiRead } from './ApiRead';
import { cache } from './cache';
import { toRead } from './toRead';
import { useInView } from './useInView';
import { usePrevious } from './usePrevious';

/** One page of a long list: which one it is, and how many there are. */
export interface Page {
  page: number;
  pages: number;
}

export interface PagedRead<P extends Page> extends ApiRead<P[]> {
  hasMore: boolean;
  isLoadingMore: boolean;
  /** Appends the next page; when that fails, the loaded ones stay. */
  loadMore: () => Promise<void>;
}

const pagesOf = <P>({ pages }: InfiniteData<P>) => pages;

/**
 * A list that grows page by page. Reading it again reads every loaded page; the pages of the query before
 * stay while another one loads.
 */
export function usePages<P extends Page>(path: string, query: Query = {}): PagedRead<P> {
  const key = [path, query, 'pages'];
  const inView = useInView();
  const result = useInfiniteQuery<P, ApiError, P[], typeof key, number>(
    {
      queryKey: key,
      queryFn: ({ pageParam }) => api.get<P>(path, { ...query, page: pageParam }),
      initialPageParam: 1,
      getNextPageParam: ({ page, pages }) => (page < pages ? page + 1 : undefined),
      select: pagesOf,
      meta: { inView },
    },
    cache,
  );
  const previous = usePrevious<InfiniteData<P>>(key, result, true);

  const loadMore = async () => {
    // a refresh under way ends first, or it would be lost
    if (result.isRefetching) await result.refetch({ cancelRefetch: false });
    await result.fetchNextPage({ cancelRefetch: false });
  };

  return Object.assign(toRead(key, result, previous?.pages), {
    hasMore: result.hasNextPage,
    isLoadingMore: result.isFetchingNextPage,
    loadMore,
  });
}
