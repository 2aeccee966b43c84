import type { ViewStyle } from 'react-native';
import { isFriday } from '@/core/format';
import type { Palette } from '@/core/theme';

/** Today's column stands out, and the day of rest steps back. */
export const columnGround = (c: Palette, day: string, today: string): ViewStyle | undefined =>
  day === today
    ? { backgroundColor: c.blueSoft }
    : isFriday(day)
      ? { backgroundColor: c.surface2 }
      : undefined;
