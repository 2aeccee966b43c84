import { addDays } from '@/core/format';
import { nextDay } from './nextDay';

const weekday = (day: string) =>
  new Intl.DateTimeFormat('en', { weekday: 'long', timeZone: 'UTC' }).format(new Date(`${day}T00:00Z`));

test('a doctor is never proposed for a Friday, nor for a day that has come', () => {
  for (let at = 0; at < 400; at++) {
    const today = addDays('2026-03-01', at);
    for (const next_day of [null, today, addDays(today, -3)]) {
      const { day } = nextDay({ next_day }, today);
      expect(day > today).toBe(true);
      expect(day).toBe(addDays(today, weekday(today) === 'Thursday' ? 2 : 1));
    }
  }
});

test('the server’s day and its word about the week hold', () => {
  expect(nextDay({ next_day: '2026-03-09', next_locked: false }, '2026-03-07')).toEqual({
    day: '2026-03-09',
    locked: false,
  });
  // Saturday to Friday are one week
  expect(nextDay({ next_day: '2026-03-09' }, '2026-03-07').locked).toBe(true);
  expect(nextDay({ next_day: '2026-03-14' }, '2026-03-13').locked).toBe(false);
});
