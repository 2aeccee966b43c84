import { Appearance } from 'react-native';
import { shared } from '@/core/shared';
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

const pref = shared<ThemePref>('system');
pref.listen(() => setScheme(pref.now()));

/** Settles once the stored choice has been read and applied; never fails. */
export const themePrefReady: Promise<void> = readPref('theme').then((stored) => {
  if (stored === 'light' || stored === 'dark') pref.set(stored);
});

export function setThemePref(next: ThemePref): void {
  pref.set(next);
  void writePref('theme', next);
}

export const useThemePref = pref.useNow;

// One listener for all: the browser's own hook misses a change while several components draw it.
const phone = shared(Appearance.getColorScheme());
Appearance.addChangeListener(({ colorScheme }) => phone.set(colorScheme));

export function useTheme(): Theme {
  const chosen = useThemePref();
  const own = phone.useNow();
  return (chosen === 'system' ? own : chosen) === 'dark' ? darkTheme : lightTheme;
}
