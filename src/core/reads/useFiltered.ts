import { useState } from 'react';
import type { Query } from '@/core/client';
import type { ApiRead } from './ApiRead';
import { useApi } from './useApi';

export interface FilteredRead<Data, Filter> {
  read: ApiRead<Data>;
  filter: Filter;
  /** Begins at the first page again. */
  setFilter: (filter: Filter) => void;
  /** Counted from 1. */
  page: number;
  setPage: (page: number) => void;
}

/** One page of what a filter leaves of a long list. The answer before stays on screen until the new one comes. */
export function useFiltered<Data extends { pages: number }, Filter extends object>(
  path: string,
  first: () => Filter,
): FilteredRead<Data, Filter> {
  const [{ filter, page }, ask] = useState(() => ({ filter: first(), page: 1 }));
  const read = useApi<Data>(path, { ...filter, page } as Query, { keepPrevious: true });

  // a change may have taken the only row of the last page
  const last = Math.max(1, Number(read.data?.pages) || 1);
  if (read.data && !read.isPrevious && page > last) ask({ filter, page: last });

  return {
    read,
    filter,
    setFilter: (next) => ask({ filter: next, page: 1 }),
    page,
    setPage: (next) => ask({ filter, page: next }),
  };
}
