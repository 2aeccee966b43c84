import { NavigationContext } from 'expo-router/react-navigation';
import { useCallback, useContext, useSyncExternalStore } from 'react';

/** Whether the page that calls it is the one the user sees; always so outside of pages. */
export function usePageInFront(): boolean {
  const page = useContext(NavigationContext);
  const watch = useCallback(
    (changed: () => void) => {
      const stops = [page?.addListener('focus', changed), page?.addListener('blur', changed)];
      return () => {
        for (const stop of stops) stop?.();
      };
    },
    [page],
  );
  return useSyncExternalStore(watch, () => page?.isFocused() ?? true);
}
