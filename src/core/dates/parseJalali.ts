import { dayText, en, g2j, j2g, jmonthDays } from '@/core/format';

/** The day that a typed Jalali date names, "YYYY-MM-DD", or "" when it names none. */
export function parseJalali(text: string): string {
  const found = /^(\d{4})[/.-](\d{1,2})[/.-](\d{1,2})$/.exec(en(text).trim());
  if (!found) return '';
  const [year, month, day] = found.slice(1).map(Number) as [number, number, number];
  if (month < 1 || month > 12 || day < 1 || day > jmonthDays(year, month)) return '';
  const gregorian = j2g(year, month, day);
  // a day has no room for a fifth digit
  if (gregorian[0] > 9999) return '';
  return String(g2j(...gregorian)) === String([year, month, day]) ? dayText(...gregorian) : '';
}
