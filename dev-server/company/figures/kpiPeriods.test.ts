import { makeLines } from '../people/people';
import { kpiSpan, planSpan } from './kpiPeriods';

afterEach(() => jest.useRealTimers());

/** 5 Farvardin 1405, the first month of a year and of a season. */
const SPRING = new Date('2026-03-25T12:00:00');
/** 10 Dey 1405 */
const WINTER = new Date('2026-12-31T12:00:00');

test.each<[Date, Parameters<typeof kpiSpan>[0], string, string]>([
  [SPRING, '30', '2026-02-24 2026-03-25', '2026-01-25 2026-02-23'],
  [SPRING, 'month', '2026-03-21 2026-04-20', '2026-02-20 2026-03-20'],
  [SPRING, 'last', '2026-02-20 2026-03-20', '2026-01-21 2026-02-19'],
  [SPRING, 'quarter', '2026-03-21 2026-06-21', '2025-12-22 2026-03-20'],
  [WINTER, 'month', '2026-12-22 2027-01-20', '2026-11-22 2026-12-21'],
  [WINTER, 'quarter', '2026-12-22 2027-03-20', '2026-09-23 2026-12-21'],
])('on %s the period "%s"', (day, key, now, before) => {
  jest.useFakeTimers({ now: day });
  const span = kpiSpan(key);
  expect([span.now, span.before].map(({ start, end }) => `${start} ${end}`)).toEqual([now, before]);
});

test('a line without a running planning period has nothing to measure', () => {
  jest.useFakeTimers({ now: WINTER });
  const period = { id: 1, title: 'زمستان', by: '101', select_end: '2026-12-25', approval: true } as const;
  const more = { min_doctors: 0, max_doctors: 0, visits: {} };
  const periods = [
    { ...period, ...more, line: 'Derma', start: '2026-12-22', end: '2027-01-20' },
    { ...period, ...more, line: 'CNS', start: '2027-01-01', end: '2027-01-20' },
  ];
  const lines = makeLines();
  expect(planSpan({ periods }, lines)).toMatchObject({
    period: { line: 'Derma', label: 'زمستان', choices: [{ line: 'Derma' }] },
    before: { start: '2026-11-22', end: '2026-12-21' },
    months: 1,
  });
  expect(planSpan({ periods }, lines, 'CNS')).toBeUndefined();
});
