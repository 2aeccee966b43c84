import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

const EVERY_MS = 30_000;

/** The time, in ms, as it goes on while the form is open. */
export function useNow(): number {
  const [now, setNow] = useState(() => Date.now());
  useEffect(() => {
    const tick = () => setNow(Date.now());
    const timer = setInterval(tick, EVERY_MS);
    const front = AppState.addEventListener('change', (state) => state === 'active' && tick());
    return () => {
      clearInterval(timer);
      front.remove();
    };
  }, []);
  return now;
}
