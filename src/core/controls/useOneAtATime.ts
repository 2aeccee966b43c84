import { useRef, useState } from 'react';

/**
 * Runs one call at a time and drops what comes meanwhile: a second tap can come before a button is drawn as busy.
 */
export function useOneAtATime(): [busy: boolean, run: (call: () => Promise<unknown>) => void] {
  const running = useRef(false);
  const [busy, setBusy] = useState(false);

  const run = (call: () => Promise<unknown>) => {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    void call().finally(() => {
      running.current = false;
      setBusy(false);
    });
  };
  return [busy, run];
}
