import type { TextInputProps } from 'react-native';

/** What every text and every text input gets first, so that whatever the caller gives wins. The phone needs nothing. */
export const rtlInput: Pick<TextInputProps, 'style'> = {};
