export { Ground, useGround } from './Ground';
export type { Palette } from './palette';
export { readPref, writePref } from './prefs';
export { font, radius, size, space } from './scales';
export {
  setThemePref,
  type Theme,
  type ThemePref,
  type Tone,
  type ToneName,
  themePrefReady,
  useTheme,
  useThemePref,
} from './theme';
