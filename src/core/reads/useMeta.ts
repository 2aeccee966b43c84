import type { Meta } from './Meta';
import { useApi } from './useApi';

export const useMeta = () => useApi<Meta>('/meta', {}, { staleTime: Number.POSITIVE_INFINITY });
