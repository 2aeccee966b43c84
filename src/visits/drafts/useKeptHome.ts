import { type ApiRead, useApi } from '@/core/reads';
import type { RepHomeData } from '@/services/rep-home';
import { HOME_KEY, keptAnswer } from './keptAnswers';
import { useStandIn } from './useStandIn';

export interface KeptHome {
  q: ApiRead<RepHomeData>;
  /** The server's, or the phone's while that can't be had. */
  data: RepHomeData | undefined;
  /** When the phone's was kept; null while the server's shows. */
  keptAt: number | null;
}

/** What the rep home says of the day, with or without a connection. `useOfflinePrep` keeps it. */
export function useKeptHome(user: string): KeptHome {
  const q = useApi<RepHomeData>('/rep/home', {}, { staleTime: 60_000 });
  const standIn = useStandIn(q);
  const kept = standIn ?? (!q.data && q.isError ? keptAnswer<RepHomeData>(user, HOME_KEY) : null);
  return { q, data: q.data ?? kept?.data, keptAt: kept?.at ?? null };
}
