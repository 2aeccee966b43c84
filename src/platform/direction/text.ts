import type { TextStyle } from 'react-native';

/** Android begins a line of text at the side where the layout begins. */
export const textBase: TextStyle = {};
