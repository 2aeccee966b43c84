import { useFonts } from 'expo-font';
import * as SplashScreen from 'expo-splash-screen';
import { useEffect, useState } from 'react';
import { themePrefReady } from '@/core/theme';
import { startUpdateChecks } from '@/core/updates';
import { fonts } from './fonts';

void SplashScreen.preventAutoHideAsync().catch(() => {});

/** Whether the fonts and the chosen colours are there, so that the app can be drawn. The splash screen stays until then. */
export function useStartUp(): boolean {
  const [loaded, failed] = useFonts(fonts);
  const [themed, setThemed] = useState(false);
  const drawable = (loaded || failed !== null) && themed;

  useEffect(startUpdateChecks, []);
  useEffect(() => {
    void themePrefReady.then(() => setThemed(true));
  }, []);
  useEffect(() => {
    if (drawable) void SplashScreen.hideAsync().catch(() => {});
  }, [drawable]);
  return drawable;
}
