import { type ApiRead, useApi } from '@/core/reads';

/** Whom a rep may name as a colleague, or take along. */
export interface Companion {
  id: string;
  name: string;
  area?: string | null;
  relation?: string | null;
}

/** The answer of `/companions`. */
export interface Companions {
  rows: Companion[];
}

/** `rep`: for whom somebody else plans, or fills a form in. `enabled`: whether anybody wants to know. */
export const useCompanions = (rep?: string | null, enabled = true): ApiRead<Companions> =>
  useApi<Companions>('/companions', rep ? { rep } : {}, { staleTime: 300_000, enabled });
