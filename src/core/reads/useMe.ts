import type { MeSummary } from './MeSummary';
import { useApi } from './useApi';

export const useMe = () => useApi<MeSummary>('/me', {}, { staleTime: 30_000 });
