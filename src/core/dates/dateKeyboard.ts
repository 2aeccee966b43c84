import type { KeyboardTypeOptions } from 'react-native';

/** For fields of dates: of Android's keyboards with digits this one alone has "/" too. */
export const dateKeyboard: KeyboardTypeOptions = 'phone-pad';
