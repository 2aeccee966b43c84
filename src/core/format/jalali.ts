import { daysBetween, dayText, partsOf, satIndex } from './days';
import { fa } from './digits';

export const JMONTHS = [
  'فروردین',
  'اردیبهشت',
  'خرداد',
  'تیر',
  'مرداد',
  'شهریور',
  'مهر',
  'آبان',
  'آذر',
  'دی',
  'بهمن',
  'اسفند',
] as const;

/** From Saturday to Friday. */
export const WEEK_FA = ['شنبه', 'یکشنبه', 'دوشنبه', 'سه‌شنبه', 'چهارشنبه', 'پنج‌شنبه', 'جمعه'] as const;
export const WEEK_SHORT = ['ش', 'ی', 'د', 'س', 'چ', 'پ', 'ج'] as const;

type YearMonthDay = [number, number, number];

const { floor } = Math;
const mod = (value: number, by: number) => value - by * floor(value / by);

const BEFORE_MONTH = [0, 31, 59, 90, 120, 151, 181, 212, 243, 273, 304, 334] as const;

/** Arithmetic with a 33-year cycle; agrees with the observed calendar up to the Jalali year 1501. */
export function g2j(year: number, month: number, day: number): YearMonthDay {
  const leapBase = month > 2 ? year + 1 : year;
  let days =
    355666 +
    365 * year +
    floor((leapBase + 3) / 4) -
    floor((leapBase + 99) / 100) +
    floor((leapBase + 399) / 400) +
    day +
    (BEFORE_MONTH[month - 1] ?? 0);
  let jy = -1595 + 33 * floor(days / 12053);
  days = mod(days, 12053);
  jy += 4 * floor(days / 1461);
  days = mod(days, 1461);
  if (days > 365) {
    jy += floor((days - 1) / 365);
    days = mod(days - 1, 365);
  }
  return days < 186
    ? [jy, 1 + floor(days / 31), 1 + mod(days, 31)]
    : [jy, 7 + floor((days - 186) / 30), 1 + mod(days - 186, 30)];
}

const isLeap = (year: number) => (year % 4 === 0 && year % 100 !== 0) || year % 400 === 0;

export function j2g(jyear: number, jmonth: number, jday: number): YearMonthDay {
  const y = jyear + 1595;
  let days =
    -355668 +
    365 * y +
    8 * floor(y / 33) +
    floor((mod(y, 33) + 3) / 4) +
    jday +
    (jmonth < 7 ? 31 * (jmonth - 1) : 30 * (jmonth - 7) + 186);
  let year = 400 * floor(days / 146097);
  days = mod(days, 146097);
  if (days > 36524) {
    days -= 1;
    year += 100 * floor(days / 36524);
    days = mod(days, 36524);
    if (days >= 365) days += 1;
  }
  year += 4 * floor(days / 1461);
  days = mod(days, 1461);
  if (days > 365) {
    year += floor((days - 1) / 365);
    days = mod(days - 1, 365);
  }
  let day = days + 1;
  let month = 1;
  for (const length of [31, isLeap(year) ? 29 : 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31]) {
    if (day <= length) break;
    day -= length;
    month += 1;
  }
  return [year, month, day];
}

export function jmonthDays(jyear: number, jmonth: number): number {
  if (jmonth < 7) return 31;
  if (jmonth < 12) return 30;
  return daysBetween(dayText(...j2g(jyear, 12, 1)), dayText(...j2g(jyear + 1, 1, 1)));
}

/** "۱۴۰۴/۰۷/۰۵", or "شنبه ۵ مهر" when long. */
export function jdate(day: string | null | undefined, long = false): string {
  if (!day) return '';
  const [year, month, date] = g2j(...partsOf(day));
  return long
    ? `${WEEK_FA[satIndex(day)]} ${fa(date)} ${JMONTHS[month - 1]}`
    : fa(dayText(year, month, date).replaceAll('-', '/'));
}
