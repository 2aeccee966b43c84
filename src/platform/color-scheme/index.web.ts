import type { SetScheme } from './types';

export const setScheme: SetScheme = (scheme) => {
  document.documentElement.style.colorScheme = scheme === 'system' ? 'light dark' : scheme;
};
