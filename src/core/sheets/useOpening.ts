import { useLayoutEffect, useRef, useState } from 'react';

export interface Opening {
  /** Grows with each opening, from 1. As the key of the sheet's form, each opening begins afresh. */
  count: number;
  /**
   * For after a wait: the sheet is still open, and wasn't closed and opened again meanwhile. A late answer closes nothing
   * else, and a late refusal stands in no other opening.
   */
  isOpen: () => boolean;
}

/**
 * The opening of a sheet in which the component is drawn; `isOpen` goes on speaking of that one. A sheet that is only
 * there while it is open needs no argument.
 */
export function useOpening(open = true): Opening {
  const [last, setLast] = useState({ open, count: open ? 1 : 0 });
  if (open !== last.open) setLast({ open, count: last.count + (open ? 1 : 0) });
  const { count } = last;
  const now = useRef(0);
  useLayoutEffect(() => {
    now.current = open ? count : 0;
    return () => {
      now.current = 0;
    };
  }, [open, count]);
  return { count, isOpen: () => count > 0 && now.current === count };
}
