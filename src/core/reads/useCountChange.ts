import { useEffect, useEffectEvent, useRef } from 'react';
import { useInView } from './useInView';

/**
 * Tells the screen in view when a count has changed that the app keeps asking for: something else is on the page by then.
 * `told` gets the count, and by how much it has grown.
 */
export function useCountChange(
  count: number | null | undefined,
  told: (count: number, more: number) => void,
): void {
  const inView = useInView();
  const last = useRef(count);
  const tell = useEffectEvent(told);
  useEffect(() => {
    if (count == null) return;
    const before = last.current ?? count;
    last.current = count;
    if (count !== before && inView()) tell(count, count - before);
  }, [count, inView]);
}
