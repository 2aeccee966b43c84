import { addDays, isWorkday, weekStart } from '.';

test('the week begins on Saturday, and Thursday and Friday are free', () => {
  const saturday = '2026-05-02';
  const week = Array.from({ length: 7 }, (_, at) => addDays(saturday, at));
  expect(week.map((day) => new Date(`${day}T12:00Z`).getUTCDay())).toEqual([6, 0, 1, 2, 3, 4, 5]);
  expect(new Set(week.map(weekStart))).toEqual(new Set([saturday]));
  expect(week.filter(isWorkday)).toEqual(week.slice(0, 5));
  expect(weekStart(`${week[3]}T09:30`)).toBe(saturday);
});
