import { useSyncExternalStore } from 'react';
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
