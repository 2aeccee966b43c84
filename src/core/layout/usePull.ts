import { useEffect, useState } from 'react';

/** A refresh that has not begun by then isn't coming. */
const WAIT = 1000;

/**
 * The spinner of pull to refresh turns from the user's pull to the end of the refresh that it began,
 * and never for a refresh that the screen does by itself.
 */
export function usePull(
  refreshing: boolean,
  onRefresh: (() => unknown) | undefined,
): [turning: boolean, pull: () => void] {
  const [state, setState] = useState<'still' | 'pulled' | 'refreshing'>('still');
  if (state === 'pulled' && refreshing) setState('refreshing');
  if (state === 'refreshing' && !refreshing) setState('still');

  useEffect(() => {
    if (state !== 'pulled') return;
    const timer = setTimeout(() => setState('still'), WAIT);
    return () => clearTimeout(timer);
  }, [state]);

  const pull = () => {
    setState('pulled');
    onRefresh?.();
  };
  return [state !== 'still', pull];
}
