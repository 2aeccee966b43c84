import { fa, g2j, partsOf } from '@/core/format';

/** The day of the Jalali month, as it stands in a calendar. */
export const jday = (day: string): string => fa(g2j(...partsOf(day))[2]);
