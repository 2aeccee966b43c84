import { compareClocks } from '@/core/client/clockAhead';
import { isNewTo, madeItems } from './madeVisits';

afterEach(() => jest.useRealTimers());

const plan = (id: number, cid: number, more = {}) => ({
  id,
  state: 'planned',
  kind: 'visit',
  customer: { ctype: 'doctor' as const, id: cid, title: '' },
  ...more,
});

test('a visit on the phone fulfils one planned item of its customer', () => {
  const plans = [
    plan(1, 7, { state: 'done' }),
    plan(2, 7, { kind: 'leave' }),
    plan(3, 7),
    plan(4, 8),
    plan(5, 7, { state: 'missed' }),
    plan(6, 9, { customer: null }),
  ];
  const visit = (customer: string) => ({ customer, day: '2026-10-06', state: 'queued' as const });
  const fulfilled = (...customers: string[]) => [
    ...madeItems(plans, customers.map(visit), '2026-10-06').keys(),
  ];
  expect(fulfilled('doctor:7')).toEqual([3]);
  expect(fulfilled('doctor:7', 'pharmacy:8', 'doctor:7', 'doctor:7')).toEqual([3, 5]);
  expect(fulfilled()).toEqual([]);
  expect(madeItems(plans, [visit('doctor:7')], '2026-10-07').size).toBe(0);
});

const MINUTE = 60_000;
const start = new Date('2026-10-07T09:00:00Z').getTime();

/**
 * In minutes: the server took the visit at 30, when the phone's clock, an hour ahead, showed 90. `ahead` is what this run of
 * the app has heard last; null is nothing yet, so these come first.
 */
test.each<[string, number | null, number, number, boolean]>([
  ['an app that begins offline, and a home from before the visit', null, 95, 80, true],
  ['the same with a clock that was put right', null, 40, 80, true],
  ['one that begins offline after the home was read by the right clock', null, 50, 45, false],
  ['a clock that is still ahead, and a home from before the visit', 60, 95, 80, true],
  ['a clock that is still ahead, and a home from after it', 60, 95, 92, false],
  ['a clock put right without a connection', 60, 85, 80, true],
  ['a clock put right, and a home from before that', 0, 40, 80, true],
  ['a clock put right, and a home read since', 0, 50, 45, false],
])('whether a visit is new to the home: %s', (_, ahead, now, answered, expected) => {
  jest.useFakeTimers({ now: start + now * MINUTE });
  if (ahead !== null) {
    const date = new Date(Date.now() - ahead * MINUTE).toUTCString();
    compareClocks(Date.now(), Date.now(), new Headers({ date }));
  }
  const visit = { at: start + 90 * MINUTE, serverAt: start + 30 * MINUTE };
  expect(isNewTo(start + answered * MINUTE, visit)).toBe(expected);
});
