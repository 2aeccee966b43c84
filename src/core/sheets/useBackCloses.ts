import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';

/**
 * Lets the phone's back button close what lies over a screen, instead of leaving the screen. Sheets and popovers
 * are windows of their own and hear the button themselves; this is for whatever else is laid over a screen.
 */
export function useBackCloses(open: boolean, close: () => void, enabled = false): void {
  const onBack = useEffectEvent(() => {
    close();
    return true;
  });
  useEffect(() => {
    if (!open || !enabled) return;
    const listener = BackHandler.addEventListener('hardwareBackPress', () => onBack());
    return () => listener.remove();
  }, [open, enabled]);
}
