import { AppState } from 'react-native';
import { localStamp } from '@/core/format';
import { tell } from '@/core/shared';

const MINUTE_MS = 60_000;

/** The phone's day and minute, "YYYY-MM-DDTHH:MM". */
export const readStamp = (): string => localStamp(Date.now());

const listeners = new Set<() => void>();
let timer: ReturnType<typeof setTimeout> | undefined;
let front: { remove: () => void } | undefined;

function tick(): void {
  clearTimeout(timer);
  timer = setTimeout(tick, MINUTE_MS - (Date.now() % MINUTE_MS));
  [...listeners].forEach(tell);
}

/** One timer for the whole app. It stands still while the phone is put away: the return counts as a tick. */
export function listenToClock(told: () => void): () => void {
  const own = () => told(); // two components may hand in the same function
  listeners.add(own);
  front ??= AppState.addEventListener('change', (state) => state === 'active' && tick());
  timer ??= setTimeout(tick, MINUTE_MS - (Date.now() % MINUTE_MS));
  return () => {
    listeners.delete(own);
    if (listeners.size) return;
    clearTimeout(timer);
    front?.remove();
    timer = front = undefined;
  };
}
