import { useEffect, useState } from 'react';

/** So long the first screen has the phone for itself. */
const HEAD_START_MS = 2000;

/** Whether the first screen has had its head start. Once for each run of the app: the next account or mode needs none. */
export function useHeadStart(isDrawn: boolean): boolean {
  const [isOver, setOver] = useState(false);
  useEffect(() => {
    if (!isDrawn) return;
    const timer = setTimeout(() => setOver(true), HEAD_START_MS);
    return () => clearTimeout(timer);
  }, [isDrawn]);
  return isOver;
}
