import { clockAhead } from '@/core/client/clockAhead';

/** A day is one of the company's calendar, "YYYY-MM-DD". Arithmetic counts UTC days, which are all 24 hours long. */
const DAY_MS = 86_400_000;

/**
 * The company's clocks are ahead of UTC by this, summer and winter. Phones with an old table of time zones still give
 * Iran a summer time, so nothing that the server reads or writes may follow the phone's own zone.
 */
const COMPANY_ZONE_MS = 3.5 * 3_600_000;

const two = (value: number) => String(value).padStart(2, '0');

export const dayText = (year: number, month: number, day: number) =>
  `${String(year).padStart(4, '0')}-${two(month)}-${two(day)}`;

/** Year, month and day of a day, or of a stamp that begins with one. */
export function partsOf(day: string): [number, number, number] {
  return [Number(day.slice(0, 4)), Number(day.slice(5, 7)), Number(day.slice(8, 10))];
}

function dayNumber(day: string): number {
  const [year, month, date] = partsOf(day);
  return Date.UTC(year, month - 1, date) / DAY_MS;
}

/** Moments are ms of the phone's clock, which may be off; days and stamps are the company's, by the server's clock. */
type Moment = Date | number;

/** Its UTC parts are what the company's clocks show at that moment. */
const companyTime = (at: Moment) => new Date(Number(at) - clockAhead() + COMPANY_ZONE_MS);

export function isoDay(at: Moment = Date.now()): string {
  const time = companyTime(at);
  return dayText(time.getUTCFullYear(), time.getUTCMonth() + 1, time.getUTCDate());
}

/** "YYYY-MM-DDTHH:MM" */
export function localStamp(at: Moment): string {
  const time = companyTime(at);
  return `${isoDay(at)}T${two(time.getUTCHours())}:${two(time.getUTCMinutes())}`;
}

/** "YYYY-MM-DDTHH:MM:SS" */
export function localStampSeconds(at: Moment): string {
  return `${localStamp(at)}:${two(companyTime(at).getUTCSeconds())}`;
}

/** The moment of a day, or of a stamp to its minute. */
export function isoToDate(stamp: string): Date {
  const [year, month, day] = partsOf(stamp);
  const time = Date.UTC(year, month - 1, day, Number(stamp.slice(11, 13)), Number(stamp.slice(14, 16)));
  return new Date(time - COMPANY_ZONE_MS + clockAhead());
}

export function addDays(day: string, n: number): string {
  const moved = new Date((dayNumber(day) + n) * DAY_MS);
  return dayText(moved.getUTCFullYear(), moved.getUTCMonth() + 1, moved.getUTCDate());
}

/** Whole days from one day to another; negative when the second comes first. */
export function daysBetween(from: string, to: string): number {
  return dayNumber(to) - dayNumber(from);
}

/** Saturday is 0, Friday 6: the week begins on Saturday. */
export function satIndex(day: string): number {
  // 1970-01-01 was a Thursday, which is 5
  return (((dayNumber(day) + 5) % 7) + 7) % 7;
}
