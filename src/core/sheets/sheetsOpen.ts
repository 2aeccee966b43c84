import { useEffect } from 'react';

let open = 0;

/** The keyboard that appears now belongs to a sheet: the page behind it stays as it is. */
export const isSheetOpen = (): boolean => open > 0;

/** Counts the sheet that calls it for as long as its window stands. */
export function useCountedSheet(): void {
  useEffect(() => {
    open += 1;
    return () => {
      open -= 1;
    };
  }, []);
}
