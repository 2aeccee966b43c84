import { addDays } from '@/core/format';
import { defaultVisits, monthsOf } from './defaultVisits';

const from = '2026-10-01';
const lasting = (days: number) => ({ start: from, end: addDays(from, days - 1) });

/** Rounded, halves up, in whole numbers alone. */
const rounded = (over: number, under: number) => Math.floor((2 * over + under) / (2 * under));

test('every length and every rate is rounded as on paper', () => {
  for (let days = 7; days <= 371; days++)
    expect([days, monthsOf(days)]).toEqual([days, Math.max(1, rounded(days * 10, 304))]);
  for (let cents = 1; cents <= 800; cents++)
    for (const days of [30, 61, 92, 213, 365]) {
      const exact = Math.min(60, Math.max(1, rounded(cents * monthsOf(days), 100)));
      expect([cents, days, defaultVisits(lasting(days), { A: cents / 100 }).A]).toEqual([cents, days, exact]);
    }
});

test('a rate gives one visit at least, none gives none', () => {
  expect(defaultVisits(lasting(61), { A: 0.2, B: 0 })).toMatchObject({ A: 1, B: 0, C: 0, '': 0 });
});
