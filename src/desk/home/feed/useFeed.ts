import { useFocusEffect } from 'expo-router';
import { useCallback, useEffectEvent, useState } from 'react';
import { api } from '@/core/client';
import { rows } from '@/core/reads';
import { type FeedLine, type LiveEvent, linesOf, merged, newestOf } from './lines';

const EVERY_MS = 20_000;

/** The newest events: those that came with the home, and what has happened since, asked for while somebody looks. */
export function useFeed(initial: readonly LiveEvent[]): FeedLine[] {
  const [polled, setPolled] = useState<LiveEvent[]>([]);

  const poll = useEffectEvent(async (looksOn: () => boolean) => {
    const query = { after: newestOf(polled, initial) };
    // after a failure the next one may succeed
    const events = rows(await api.get<LiveEvent[]>('/events', query).catch(() => []));
    if (looksOn() && events.length > 0) setPolled((kept) => merged(kept, events));
  });

  useFocusEffect(
    useCallback(() => {
      let isLeft = false;
      const timer = setInterval(() => void poll(() => !isLeft), EVERY_MS);
      return () => {
        isLeft = true;
        clearInterval(timer);
      };
    }, []),
  );

  return linesOf(polled, initial);
}
