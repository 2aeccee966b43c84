import { addDays } from '@/core/format';
import { weekStarted } from './weekStarted';

const weekday = new Intl.DateTimeFormat('en', { weekday: 'long', timeZone: 'Asia/Tehran' });

test('a week has begun once its Saturday has come', () => {
  const first = '2026-03-15';
  for (let at = 0; at < 400; at++) {
    const today = addDays(first, at);
    let next = addDays(today, 1);
    while (weekday.format(new Date(`${next}T12:00`)) !== 'Saturday') next = addDays(next, 1);
    const days = [addDays(today, -30), today, addDays(next, -1), next, addDays(next, 30)];
    expect([today, ...days.map((day) => weekStarted(day, today))]).toEqual([
      today,
      true,
      true,
      true,
      false,
      false,
    ]);
  }
});
