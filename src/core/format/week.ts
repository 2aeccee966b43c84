import { addDays, satIndex } from './days';

/**
 * The places of the days on which the company works, Saturday to Wednesday, in a week that begins on Saturday. The server
 * counts workdays by itself: both have to change together.
 */
export const WORKDAYS: readonly number[] = [0, 1, 2, 3, 4];

/** Holidays aside, people work on this day. */
export const isWorkday = (day: string): boolean => WORKDAYS.includes(satIndex(day));

/** The day of rest: calendars let it step back. */
export const isFriday = (day: string): boolean => satIndex(day) === 6;

/** The Saturday that begins the day's week. */
export const weekStart = (day: string): string => addDays(day, -satIndex(day));
