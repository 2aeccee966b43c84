import type { TextStyle } from 'react-native';

/**
 * The browser's text component begins at the left unless it is told otherwise, and shrinks beside others in a row.
 * On the phone a text gives way only where its style says so; a screen that is tried in the browser has to show that.
 */
export const textBase = { textAlign: 'start', flexShrink: 0, maxWidth: '100%' } as unknown as TextStyle;
