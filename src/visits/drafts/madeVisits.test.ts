import { madeItems } from './madeVisits';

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
