import { useEffect } from 'react';
import { AppState } from 'react-native';
import { api, isOffline, onReconnect, useOffline } from '@/core/client';
import { refreshShown } from './refresh';

/** One dropped request is no lost connection: the first probe mostly finds the server there. */
const FIRST_PROBE = 2000;
const PROBE_EVERY = 15_000;
const PROBE_TIMEOUT = 8000;
const AFTER_RETURN = 3000;

/**
 * Any answer tells the client that the server is back. Also for who has just told the user that it isn't: the next press
 * may succeed.
 */
export function probe(): void {
  if (isOffline()) api.get('/app-version', undefined, PROBE_TIMEOUT).catch(() => {});
}

/** Brings the app back online, and what is on screen up to date. */
export function NetRecovery() {
  const offline = useOffline();

  useEffect(() => onReconnect(refreshShown), []);

  useEffect(() => {
    if (!offline) return;
    const first = setTimeout(probe, FIRST_PROBE);
    const timer = setInterval(probe, PROBE_EVERY);
    return () => {
      clearTimeout(first);
      clearInterval(timer);
    };
  }, [offline]);

  useEffect(() => {
    let again: ReturnType<typeof setTimeout> | undefined;
    const front = AppState.addEventListener('change', (state) => {
      clearTimeout(again);
      if (state !== 'active') return;
      probe();
      // A phone that wakes up looks for its network first, and what was cut off meanwhile fails only now.
      again = setTimeout(probe, AFTER_RETURN);
    });
    return () => {
      clearTimeout(again);
      front.remove();
    };
  }, []);

  return null;
}
