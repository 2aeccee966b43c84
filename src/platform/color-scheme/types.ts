export type Scheme = 'system' | 'light' | 'dark';

/** Fixes the colours of native parts (status bar, dialogs, keyboard), or lets them follow the phone. */
export type SetScheme = (scheme: Scheme) => void;
