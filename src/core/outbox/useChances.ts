import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';
import { onReconnect } from '@/core/client';

/**
 * Runs when work for the server may succeed: now, when the server answers again, when the app comes to the front, and
 * every so many ms if given.
 */
export function useChances(run: () => void, every?: number | false): void {
  const now = useEffectEvent(run);
  useEffect(() => {
    now();
    const stop = onReconnect(() => now());
    const front = AppState.addEventListener('change', (state) => state === 'active' && now());
    return () => {
      stop();
      front.remove();
    };
  }, []);
  useEffect(() => {
    if (!every) return;
    const timer = setInterval(() => now(), every);
    return () => clearInterval(timer);
  }, [every]);
}
