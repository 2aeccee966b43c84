import * as SplashScreen from 'expo-splash-screen';
import { useEffect, useState } from 'react';
import { themePrefReady } from '@/core/theme';
import { startUpdateChecks } from '@/core/updates';

void SplashScreen.preventAutoHideAsync().catch(() => {});

/** Whether the chosen colours are there, so that the app can be drawn. The splash screen stays until then. */
export function useStartUp(): boolean {
  const [drawable, setDrawable] = useState(false);

  useEffect(startUpdateChecks, []);
  useEffect(() => {
    void themePrefReady.then(() => setDrawable(true));
  }, []);
  useEffect(() => {
    if (drawable) void SplashScreen.hideAsync().catch(() => {});
  }, [drawable]);
  return drawable;
}
