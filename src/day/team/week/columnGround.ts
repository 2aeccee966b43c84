import type { ViewStyle } from 'react-native';
import type { Palette } from '@/core/theme';

const FRIDAY = 6;

/** Today's column stands out, and the day of rest steps back. */
export const columnGround = (c: Palette, column: number, isToday: boolean): ViewStyle | undefined =>
  isToday ? { backgroundColor: c.blueSoft } : column === FRIDAY ? { backgroundColor: c.surface2 } : undefined;
