import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import { onClockNews } from '@/core/client/clockAhead';
import { listenToClock, readStamp } from './clock';

export interface Clock {
  /** "YYYY-MM-DD" */
  today: string;
  /** "HH:MM" */
  now: string;
}

const clockOf = (stamp: string): Clock => ({ today: stamp.slice(0, 10), now: stamp.slice(11) });

/** For handlers: what a component shows comes from `useClock`. */
export const readClock = (): Clock => clockOf(readStamp());

const readDay = () => readStamp().slice(0, 10);

/** Today, "YYYY-MM-DD", also past midnight. Draws again only when the day changes. */
export const useToday = (): string => useSyncExternalStore(listenToClock, readDay, readDay);

/** The day and the time. Draws again every minute: for the day alone there is `useToday`. */
export function useClock(): Clock {
  return clockOf(useSyncExternalStore(listenToClock, readStamp, readStamp));
}

function listenToReturn(told: () => void): () => void {
  const front = AppState.addEventListener('change', (state) => state === 'active' && told());
  const stop = onClockNews(told);
  return () => {
    front.remove();
    stop();
  };
}

const readTime = () => readStamp().slice(11);

/**
 * "HH:MM" as the component was last drawn. It draws again only when its user comes back to the app, or the phone's clock
 * turns out to be wrong: while he looks at the page, nothing moves because of the hour alone.
 */
export const useTimeDrawn = (): string => useSyncExternalStore(listenToReturn, readTime, readTime);
