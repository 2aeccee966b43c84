import { path } from '@/core/client';
import { type ApiRead, useApi } from '@/core/reads';
import type { NbaSuggestion } from './types';

/** The AI takes its time: the usual limit would count as a lost connection. */
const LONGEST_MS = 180_000;

/**
 * What the next visit to a doctor should aim at. It is read once for whoever shows it; switched off, it starts no
 * reading and shows what is there.
 */
export const useSuggestion = (cid: string | number, isWanted = true): ApiRead<NbaSuggestion> =>
  useApi(
    path('nba', cid),
    {},
    {
      enabled: isWanted,
      staleTime: Number.POSITIVE_INFINITY,
      retry: false,
      timeout: LONGEST_MS,
    },
  );
