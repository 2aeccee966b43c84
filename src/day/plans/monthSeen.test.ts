import type { CalendarData } from '../CalendarData';
import { monthSeen } from './monthSeen';

const seen = (summary: object, stats: CalendarData['stats']) =>
  JSON.stringify(
    monthSeen({
      month: { key: '1405-10', name: 'دی', plan: { id: 4 }, summary } as CalendarData['month'],
      stats,
    }),
  );

const summary = { visits: 23, days_planned: 5, leave: 0, coverage: 0.7, planned: 21, missing: [{ id: 1 }] };
const day = { plan_visits: 5, planned: 5 };
const before = seen(summary, { '2027-01-01': day });

test.each<[string, object, object, boolean]>([
  [
    'visits that the rep has made',
    { coverage: 0.72, planned: 22, missing: [] },
    { done: 5, planned: 0 },
    true,
  ],
  ['a visit that was taken out', { visits: 22 }, { plan_visits: 4 }, false],
  ['a visit on another day', {}, { plan_visits: 4 }, false],
  ['much less coverage, with as many visits', { coverage: 0.5 }, {}, false],
])('whether a month is still as it was seen: %s', (_, more, stats, isSame) => {
  expect(seen({ ...summary, ...more }, { '2027-01-01': { ...day, ...stats } }) === before).toBe(isSame);
});
