import { addDays, isoDay } from '@/core/format';
import type { HomeCustomer, RepHomeData } from '@/services/rep-home';
import { quickTabs } from './quickLists';

const doctor = (id: number): HomeCustomer => ({
  ctype: 'doctor',
  id,
  title: `دکتر ${id}`,
  specialty_fa: 'قلب',
  city: 'تهران',
});
const plan = { id: 1, state: 'planned', kind: 'visit', label: 'ویزیت دکتر ۱', customer: doctor(1) };
const visit = { ctype: 'doctor' as const, checkin: `${addDays(isoDay(), -1)}T10:00` };

const shown = (home: Partial<RepHomeData>) =>
  Object.fromEntries(
    quickTabs(home as RepHomeData, isoDay()).map(({ id, rows, n }) => [
      id,
      [n, ...rows.map(({ customer, title, meta, time }) => [customer.id, title, meta, time].join(' / '))],
    ]),
  );

test('offers whom the rep probably visits now, each once', () => {
  expect(
    shown({
      today_plans: [
        { ...plan, time: '09:30' },
        { ...plan, id: 2, state: 'done' },
        { ...plan, id: 3, kind: 'leave' },
        { ...plan, id: 4, customer: null },
      ],
      fus: [
        { id: 1, action: 'نمونه ببر', late: 2, customer: doctor(2) },
        { id: 2, action: 'زنگ بزن', customer: doctor(3) },
        { id: 3, action: 'فردا', late: -1, customer: doctor(4) },
      ],
      plan: [{ id: 5, title: 'دکتر ۵', specialty_fa: null, gap: 999, due_days: 14 }],
      overdue: 30,
      recent: [
        { ...visit, id: 1, cid: 6, customer: { ...doctor(6), specialty_fa: null, city: null } },
        { ...visit, id: 2, cid: 6, customer: doctor(6) },
      ],
    }),
  ).toEqual({
    today: [1, 'doctor:1 / ویزیت دکتر ۱ / قلب · تهران / ۰۹:۳۰'],
    fus: [2, 'doctor:2 / دکتر 2 / نمونه ببر | ۲ روز گذشته / ', 'doctor:3 / دکتر 3 / زنگ بزن | امروز / '],
    overdue: [30, 'doctor:5 / دکتر ۵ /  | بدون ویزیت (هر ۱۴ روز) / '],
    recent: [1, 'doctor:6 / دکتر 6 / دیروز / '],
  });
});

test('who was visited is offered neither for today nor as behind, though that waits on the phone', () => {
  const home = {
    today_plans: [plan],
    plan: [1, 5].map((id) => ({ id, title: `دکتر ${id}`, gap: 30, due_days: 14 })),
    overdue: 2,
  };
  const made = (id: number, day: string) => ({ customer: `doctor:${id}`, day, state: 'queued' }) as const;
  const left = (id: number, day: string) =>
    quickTabs(home as unknown as RepHomeData, isoDay(), [made(id, day)]).map((tab) => [
      tab.n,
      ...tab.rows.map(({ customer }) => customer.id),
    ]);
  expect(left(1, isoDay())).toEqual([[0], [0], [1, 'doctor:5'], [0]]);
  // yesterday's is no visit of today
  expect(left(1, addDays(isoDay(), -1))).toEqual([[1, 'doctor:1'], [0], [1, 'doctor:5'], [0]]);
});

test('yesterday’s plan isn’t today’s, but who is behind still is', () => {
  const home = { today_plans: [plan], plan: [{ id: 5, title: 'دکتر ۵', gap: 30, due_days: 14 }] };
  const tabs = quickTabs(home as unknown as RepHomeData, isoDay(), [], true);
  expect(tabs.map(({ n }) => n)).toEqual([0, 0, 1, 0]);
});

test('lists that the server left out are empty', () => {
  expect(shown({})).toEqual({ today: [0], fus: [0], overdue: [0], recent: [0] });
});
