/**
 * A day is a local calendar day, "YYYY-MM-DD". Arithmetic on days counts UTC days, which are all 24 hours long:
 * local days are not, where the clocks change.
 */
const DAY_MS = 86_400_000;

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

export function isoDay(at: Date | number = new Date()): string {
  const date = new Date(at);
  return dayText(date.getFullYear(), date.getMonth() + 1, date.getDate());
}

/** Local "YYYY-MM-DDTHH:MM". */
export function localStamp(at: Date | number | string): string {
  const date = new Date(at);
  return `${isoDay(date)}T${two(date.getHours())}:${two(date.getMinutes())}`;
}

/** Local "YYYY-MM-DDTHH:MM:SS". */
export function localStampSeconds(at: Date | number | string): string {
  return `${localStamp(at)}:${two(new Date(at).getSeconds())}`;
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
