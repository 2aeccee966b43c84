import { useNavigationContainerRef } from 'expo-router';
import { useEffect } from 'react';
import { AppState } from 'react-native';
import { refreshOld } from './refresh';

/**
 * Whoever comes back to a page, a tab or the app finds there what holds now, also when it was changed elsewhere: pages
 * beneath and other tabs stay as they were drawn, for days if need be.
 */
export function KeepFresh() {
  const navigation = useNavigationContainerRef();

  useEffect(() => {
    const refresh = () => void refreshOld();
    const moved = navigation.addListener('state', refresh);
    const app = AppState.addEventListener('change', (state) => {
      if (state === 'active') refresh();
    });
    return () => {
      moved();
      app.remove();
    };
  }, [navigation]);

  return null;
}
