import { NavigationContext } from 'expo-router/react-navigation';
import { useContext, useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';

/**
 * Runs whenever the user comes back to the screen: from another one, or from another app. `KeepFresh` reads again what is
 * old there; this is for what that misses, and each use says what.
 */
export function useRefetchOnFocus(refetch: () => void): void {
  const screen = useContext(NavigationContext);
  const run = useEffectEvent(refetch);

  useEffect(() => {
    if (!screen) return;
    let away = false;
    const leave = () => {
      away = true;
    };
    const comeBack = () => {
      if (!away || !screen.isFocused()) return;
      away = false;
      run();
    };
    const offBlur = screen.addListener('blur', leave);
    const offFocus = screen.addListener('focus', comeBack);
    const app = AppState.addEventListener('change', (state) => (state === 'active' ? comeBack() : leave()));
    return () => {
      offBlur();
      offFocus();
      app.remove();
    };
  }, [screen]);
}
