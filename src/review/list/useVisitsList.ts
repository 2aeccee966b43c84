import { useLocalSearchParams } from 'expo-router';
import { type FilteredRead, useFiltered } from '@/core/reads';
import { fromAddress } from './filter';
import type { VisitsFilter, VisitsPage } from './types';

/** One page of the visits that a filter leaves. The address says only how the filter begins. */
export function useVisitsList(): FilteredRead<VisitsPage, VisitsFilter> {
  const address = useLocalSearchParams();
  return useFiltered('/visits', () => fromAddress(address));
}
