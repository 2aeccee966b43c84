import { focusManager, QueryClientProvider } from '@tanstack/react-query';
import { type ReactNode, useEffect } from 'react';
import { AppState } from 'react-native';
import { cache } from './cache';

/** Ties the cache to the app: nothing is polled while the phone is put away. */
export function ReadsProvider({ children }: { children: ReactNode }) {
  useEffect(() => {
    const front = AppState.addEventListener('change', (state) => focusManager.setFocused(state === 'active'));
    return () => front.remove();
  }, []);
  return <QueryClientProvider client={cache}>{children}</QueryClientProvider>;
}
