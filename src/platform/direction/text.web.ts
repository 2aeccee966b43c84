import type { TextStyle } from 'react-native';

/** The browser's text component begins at the left unless it is told otherwise. */
export const textBase = { textAlign: 'start' } as unknown as TextStyle;
