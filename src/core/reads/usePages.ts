import { type InfiniteData, useInfiniteQuery } from '@tanstack/react-query';
import { type ApiError, api, type Query } from '@/core/client';
import type { ApiRead } from './ApiRead';
import { cache } from './cache';
import { toRead } from './toRead';
import { useInView } from './useInView';
import { usePrevious } from './usePrevious';

/** One page of a long list. */
export interface Page {
  page: number;
  pages: number;
  /** How many rows all pages have together. */
  total: number;
  rows: readonly { ctype?: string; id: string | number }[];
}

export interface PagedRead<P extends Page> extends ApiRead<P[]> {
  hasMore: boolean;
  isLoadingMore: boolean;
  /** Appends the next page; when that fails, the loaded ones stay. */
  loadMore: () => Promise<void>;
}

const rowsOf = ({ rows }: Page): Page['rows'] => rows ?? [];

const keyOf = ({ ctype, id }: Page['rows'][number]) => `${ctype} ${id}`;

/** A row that moved on the server while pages were loaded may come twice: it shows where it came first. */
function withoutDoubles<P extends Page>({ pages }: InfiniteData<P>): P[] {
  const seen = new Set<string>();
  const isNew = (row: Page['rows'][number]) => !seen.has(keyOf(row)) && !!seen.add(keyOf(row));
  return pages.map((page) => ({ ...page, rows: rowsOf(page).filter(isNew) }));
}

/** Rows came, went or moved between two pages, so that others may be missing. */
const haveMoved = (pages: readonly Page[]) =>
  pages.some(({ total }) => total !== pages[0]?.total) ||
  new Set(pages.flatMap((page) => rowsOf(page).map(keyOf))).size <
    pages.reduce((all, page) => all + rowsOf(page).length, 0);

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
      // the server may write its numbers as texts
      getNextPageParam: ({ pages }, _, page) => (page < Number(pages) ? page + 1 : undefined),
      select: withoutDoubles,
      meta: { inView, brief: true },
    },
    cache,
  );
  const previous = usePrevious<InfiniteData<P>>(key, result, true);

  const loadMore = async () => {
    let isRefreshing = result.isRefetching;
    do {
      // a refresh under way ends first, or it would be lost
      if (isRefreshing) await result.refetch({ cancelRefetch: false });
      ({ isRefetching: isRefreshing } = await result.fetchNextPage({ cancelRefetch: false }));
      // a change that was saved meanwhile reads the loaded pages again, and drops the one under way
    } while (isRefreshing);
    if (haveMoved(cache.getQueryData<InfiniteData<P>>(key)?.pages ?? [])) await result.refetch();
  };

  const shown = previous?.data && {
    data: withoutDoubles(previous.data),
    dataUpdatedAt: previous.dataUpdatedAt,
  };
  return Object.assign(toRead(key, result, shown), {
    hasMore: result.hasNextPage,
    isLoadingMore: result.isFetchingNextPage,
    loadMore,
  });
}
