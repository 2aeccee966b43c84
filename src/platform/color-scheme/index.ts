import { Appearance } from 'react-native';
import type { SetScheme } from './types';

export const setScheme: SetScheme = (scheme) => {
  Appearance.setColorScheme(scheme === 'system' ? 'unspecified' : scheme);
};
