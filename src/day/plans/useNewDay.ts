import { router } from 'expo-router';
import { useRef } from 'react';
import { isoDay } from '@/core/format';
import { useRefetchOnFocus } from '@/core/reads';

/** For a screen that shows the day `d` of its address and may stay open for days: who left it at today finds the new one. */
export function useNewDay(
  d: string | undefined,
  /** What the address calls the day. */
  name: 'd' | 'w' = 'd',
): void {
  const seen = useRef(isoDay());
  useRefetchOnFocus(() => {
    const today = isoDay();
    if (d && d === seen.current && d !== today) router.setParams({ [name]: '' });
    seen.current = today;
  });
}
