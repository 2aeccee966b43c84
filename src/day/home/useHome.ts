import { useEffect, useEffectEvent, useState } from 'react';
import { isOffline } from '@/core/client';
import { useToday } from '@/core/clock';
import { isoDay } from '@/core/format';
import type { PeriodId } from '@/core/kpi';
import { useChances } from '@/core/outbox';
import { type ApiRead, figure, shownData, useApi, useCountChange, useMe } from '@/core/reads';
import { useStandIn } from '@/visits/drafts';
import type { RepHome } from './RepHome';
import { FIRST, PATH } from './readAhead';
import { type WholeHome, wholeHome } from './wholeHome';

/** A rep's analyses take a minute or two. */
const POLL_MS = 15_000;

/** So long after a fault the server is asked again. */
const AGAIN_MS = 15_000;

export interface Home {
  /** The newest answer, to whatever period: all that isn't measured over one. */
  data: WholeHome | undefined;
  /** When it came, in ms. */
  answeredAt: number | undefined;
  /** It was made today: an older plan would send the rep to yesterday's doctors. */
  isToday: boolean;
  /** When the phone's own copy was kept, while that stands in for an answer. */
  keptAt: number | null;
  /** The read behind it. */
  read: ApiRead<RepHome>;
  /** What is measured over the chosen period. */
  figures: ApiRead<RepHome>;
  refresh: () => Promise<unknown>;
}

/**
 * The rep's home. A period that is loading, or fails, costs only its own figures: the rest goes on by the last one that
 * answered.
 */
export function useHome(period: PeriodId): Home {
  const today = useToday();
  const [base, setBase] = useState(FIRST);
  const figures = useApi<RepHome>(PATH, { period });
  const read = useApi<RepHome>(
    PATH,
    { period: base },
    { keepPrevious: true, refetchInterval: ({ analyses }) => !!figure(analyses?.pending) && POLL_MS },
  );

  const isGone = !!read.error && !read.isPrevious && shownData(read) === undefined;
  // an answer from the cache may be older than what shows
  const isNewer = !!shownData(figures) && (figures.answeredAt ?? 0) >= (read.answeredAt ?? 0);
  if (base !== period && isNewer) setBase(period);
  else if (base !== FIRST && isGone) setBase(FIRST);

  const refresh = () => Promise.all([read.refetch(), base !== period && figures.refetch()]);
  const refetchOld = () => {
    void read.refetchStale();
    if (base !== period) void figures.refetchStale();
  };
  // a notification mostly tells of something that stands here as well; a read under way brings that too
  useCountChange(useMe().data?.unread_n, (_, more) => {
    if (more > 0 && !read.isRefetching) void refresh();
  });
  // the day may begin before the rep's eyes
  const begin = useEffectEvent(refetchOld);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the new day is what asks for it
  useEffect(() => begin(), [today]);

  const kept = useStandIn(read);
  const latest = kept?.data ?? (isGone ? undefined : read.data);
  const answeredAt = kept?.at ?? read.answeredAt;
  const isToday = answeredAt !== undefined && isoDay(answeredAt) === today;
  // what stands there promises today's plan: one fault of the server isn't the last word
  const isBehind = !!read.error && (kept !== null || !isToday);
  useChances(() => {
    if (isBehind && !isOffline()) void read.refetchStale();
  }, isBehind && AGAIN_MS);
  return {
    data: latest && wholeHome(latest),
    answeredAt,
    isToday,
    keptAt: kept?.at ?? null,
    read,
    figures,
    refresh,
  };
}
