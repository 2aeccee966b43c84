import { useEffect, useReducer } from 'react';
import { AppState } from 'react-native';
import { localStamp } from '@/core/format';

export interface Clock {
  today: string;
  /** "HH:MM" */
  now: string;
}

export function readClock(): Clock {
  const [today = '', now = ''] = localStamp(Date.now()).split('T');
  return { today, now };
}

/** The phone's day and time at each drawing; that comes also when the app is back in front, or when asked for. */
export function useClock(): [Clock, () => void] {
  'use no memo';
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    const front = AppState.addEventListener('change', (state) => state === 'active' && drawAgain());
    return () => front.remove();
  }, []);
  return [readClock(), drawAgain];
}
