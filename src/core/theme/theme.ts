import { useSyncExternalStore } from 'react';
import { useColorScheme } from 'react-native';
import { setScheme } from '@/platform/color-scheme';
import { dark, light, type Palette } from './palette';
import { readPref, writePref } from './prefs';

export type ThemePref = 'system' | 'light' | 'dark';

export type ToneName = 'neutral' | 'blue' | 'green' | 'amber' | 'red' | 'teal' | 'violet';

/** A text colour and the soft background that goes with it. */
export interface Tone {
  fg: string;
  bg: string;
}

export interface Theme {
  c: Palette;
  dark: boolean;
  tone: (name: ToneName) => Tone;
}

function themeOf(c: Palette, isDark: boolean): Theme {
  const tones: Record<ToneName, Tone> = {
    neutral: { fg: c.muted, bg: c.surface2 },
    blue: { fg: c.blue, bg: c.blueSoft },
    green: { fg: c.green, bg: c.greenSoft },
    amber: { fg: c.amber, bg: c.amberSoft },
    red: { fg: c.red, bg: c.redSoft },
    teal: { fg: c.teal, bg: c.tealSoft },
    violet: { fg: c.violet, bg: c.violetSoft },
  };
  return { c, dark: isDark, tone: (name) => tones[name] };
}

// Made once each, so that whatever depends on the theme is drawn again only when it really changes.
const lightTheme = themeOf(light, false);
const darkTheme = themeOf(dark, true);

let pref: ThemePref = 'system';
const subscribers = new Set<() => void>();

function apply(next: ThemePref) {
  pref = next;
  setScheme(next);
  for (const told of [...subscribers]) told();
}

function subscribe(told: () => void) {
  subscribers.add(told);
  return () => {
    subscribers.delete(told);
  };
}

/** Settles once the stored choice has been read and applied; never fails. */
export const themePrefReady: Promise<void> = readPref('theme').then((stored) => {
  if (stored === 'light' || stored === 'dark') apply(stored);
});

export function setThemePref(next: ThemePref): void {
  apply(next);
  void writePref('theme', next);
}

export function useThemePref(): ThemePref {
  return useSyncExternalStore(
    subscribe,
    () => pref,
    () => pref,
  );
}

export function useTheme(): Theme {
  const chosen = useThemePref();
  const phone = useColorScheme();
  return (chosen === 'system' ? phone : chosen) === 'dark' ? darkTheme : lightTheme;
}
