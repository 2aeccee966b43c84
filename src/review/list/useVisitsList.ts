import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { type ApiRead, useApi } from '@/core/reads';
import { fromAddress } from './filter';
import type { VisitsFilter, VisitsPage } from './types';

interface VisitsList {
  read: ApiRead<VisitsPage>;
  filter: VisitsFilter;
  setFilter: (filter: VisitsFilter) => void;
  /** Counted from 1. */
  page: number;
  setPage: (page: number) => void;
}

/** One page of the visits that a filter leaves. The address says only how the filter begins. */
export function useVisitsList(): VisitsList {
  const address = useLocalSearchParams();
  const [{ filter, page }, ask] = useState(() => ({ filter: fromAddress(address), page: 1 }));
  const read = useApi<VisitsPage>('/visits', { ...filter, page }, { keepPrevious: true });

  // a manager's decision may have taken the only visit of the last page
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
