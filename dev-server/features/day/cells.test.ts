/*
 * Checks the month grid against the platform's own Persian calendar, so that a mistake in the date
 * helpers can't confirm itself. One test walks through several years of months, the other pins the
 * first column of two known months.
 */
import { addDays } from '@/core/format';
import { monthCells } from './cells';

const persian = new Intl.DateTimeFormat('en-u-ca-persian-nu-latn', {
  year: 'numeric',
  month: 'numeric',
  day: 'numeric',
  weekday: 'short',
  timeZone: 'Asia/Tehran',
});
const WEEK = ['Sat', 'Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri'];

function dateOf(day: string) {
  // Noon leaves hours on both sides before the date in Tehran could be another one.
  const parts = persian.formatToParts(new Date(`${day}T12:00`));
  const of = (type: string) => parts.find((part) => part.type === type)?.value ?? '';
  return {
    year: of('year'),
    month: of('month'),
    day: Number(of('day')),
    column: WEEK.indexOf(of('weekday')),
  };
}

test('a month stands in weeks from Saturday, whole and alone', () => {
  // Steps of 17 days are shorter than any Persian month, so no month is skipped.
  for (let day = '2025-03-20'; day < '2030-04-01'; day = addDays(day, 17)) {
    const { year, month } = dateOf(day);
    const cells = monthCells(day);
    expect(cells.length % 7).toBe(0);
    // Empty cells go, but each day keeps its place in the grid, and that place modulo 7 is its
    // column.
    const days = cells.flatMap((cell, at) => (cell ? [{ ...dateOf(cell), at }] : []));
    expect(days.every((one) => one.year === year && one.month === month && one.column === one.at % 7)).toBe(
      true,
    );
    // Day numbers must run 1, 2, 3 without a hole or a double.
    expect(days.map((one) => one.day)).toEqual(days.map((_, at) => at + 1));
    // the days on either side belong to other months
    const [first = day, last = day] = [cells.find(Boolean), cells.findLast(Boolean)].map((one) => one ?? day);
    expect([dateOf(addDays(first, -1)).month, dateOf(addDays(last, 1)).month]).not.toContain(month);
  }
});

test('the first day stands in its own column', () => {
  expect(monthCells('2026-11-01').findIndex(Boolean)).toBe(6); // Aban 1405: Friday
  expect(monthCells('2027-03-01').findIndex(Boolean)).toBe(0); // Esfand 1405: Saturday
});
