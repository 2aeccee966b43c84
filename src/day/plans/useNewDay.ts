import { router } from 'expo-router';
import { useRef } from 'react';
import { isoDay } from '@/core/format';
import { type ApiRead, useRefetchOnFocus } from '@/core/reads';

/**
 * For a screen that shows the day `d` of its address and may stay open for days: whoever left it at today finds the new
 * day, and what is old is read again.
 */
export function useNewDay(
  d: string | undefined,
  read: Pick<ApiRead<unknown>, 'refetchStale'>,
  /** What the address calls the day. */
  name: 'd' | 'w' = 'd',
): void {
  const seen = useRef(isoDay());
  useRefetchOnFocus(() => {
    const today = isoDay();
    if (d && d === seen.current && d !== today) router.setParams({ [name]: '' });
    seen.current = today;
    void read.refetchStale();
  });
}
