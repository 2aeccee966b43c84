import { NavigationContext } from 'expo-router/react-navigation';
import { useCallback, useContext, useSyncExternalStore } from 'react';

/**
 * Whether the page that calls it is the one the user sees; always so outside of pages. Who doesn't `ask` isn't drawn
 * again when that changes.
 */
export function usePageInFront(ask = true): boolean {
  const page = useContext(NavigationContext);
  const watched = ask ? page : undefined;
  const watch = useCallback(
    (changed: () => void) => {
      const stops = [watched?.addListener('focus', changed), watched?.addListener('blur', changed)];
      return () => {
        for (const stop of stops) stop?.();
      };
    },
    [watched],
  );
  return useSyncExternalStore(watch, () => watched?.isFocused() ?? true);
}
