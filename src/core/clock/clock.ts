import { AppState } from 'react-native';
import { clockAhead, onClockNews } from '@/core/client/clockAhead';
import { localStamp } from '@/core/format';
import { tell } from '@/core/shared';

const MINUTE_MS = 60_000;

/** The company's day and minute, "YYYY-MM-DDTHH:MM". */
export const readStamp = (): string => localStamp(Date.now());

/** Until the company's clocks show the next one. */
const restOfMinute = () => MINUTE_MS - ((Date.now() - clockAhead()) % MINUTE_MS);

const listeners = new Set<() => void>();
let timer: ReturnType<typeof setTimeout> | undefined;
let stops: (() => void)[] = [];

function tick(): void {
  clearTimeout(timer);
  timer = setTimeout(tick, restOfMinute());
  [...listeners].forEach(tell);
}

function begin(): void {
  timer = setTimeout(tick, restOfMinute());
  // no timer runs while the phone is put away
  const front = AppState.addEventListener('change', (state) => state === 'active' && tick());
  stops = [() => clearTimeout(timer), () => front.remove(), onClockNews(tick)];
}

/** One timer for the whole app. */
export function listenToClock(told: () => void): () => void {
  const own = () => told(); // two components may hand in the same function
  if (listeners.size === 0) begin();
  listeners.add(own);
  return () => {
    if (!listeners.delete(own) || listeners.size > 0) return;
    for (const stop of stops) stop();
  };
}
