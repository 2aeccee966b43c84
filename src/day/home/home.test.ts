import type { MadeVisit } from '@/visits/drafts';
import type { PlanEntry } from '../PlanEntry';
import { planText } from './banners/planText';
import { weakest } from './cards/CoachingCard';
import { dayEnds } from './evening/dayEnds';
import { dayWithMade } from './evening/dayWithMade';
import { paceLine } from './figures/paceLine';
import { heroFace } from './next/heroFace';
import type { HomeDay, PlanTodo, RepHome } from './RepHome';
import { shownPlans } from './today/shownPlans';

const plan = (id: number, more: Partial<PlanEntry> = {}) =>
  ({
    id,
    state: 'planned',
    kind: 'visit',
    label: `${id}`,
    customer: { ctype: 'doctor', id },
    ...more,
  }) as PlanEntry;

describe('the top of the home', () => {
  const face = (plans: PlanEntry[], more: { holiday?: string; events?: number; made?: number[] } = {}) => {
    const events = Array.from({ length: more.events ?? 0 }, (_, id) => ({ id }));
    const made = new Map((more.made ?? []).map((id) => [id, 'queued']));
    const found = heroFace({ plans, events, holiday: more.holiday, made });
    return found.kind === 'next' ? found.item.id : found.kind;
  };

  test.each([
    [
      'the first open visit',
      [plan(1, { state: 'done' }), plan(2, { customer: null }), plan(3), plan(4)],
      {},
      3,
    ],
    ['not one that waits on the phone', [plan(3), plan(4)], { made: [3] }, 4],
    ['no leave, whoever it names', [plan(1, { kind: 'leave' })], {}, 'finished'],
    ['all done, on a holiday too', [plan(1, { state: 'done' })], { holiday: 'عید' }, 'finished'],
    ['all recorded without a connection', [plan(1)], { made: [1] }, 'finished'],
    ['a holiday, whatever happens', [], { holiday: 'عید', events: 2 }, 'holiday'],
    ['only events', [], { events: 5 }, 'events'],
    ['nothing', [], { holiday: '' }, 'empty'],
  ])('%s', (_, plans, more, expected) => {
    expect(face(plans, more)).toBe(expected);
  });
});

test('the day is shown by what is open, or by its first items', () => {
  const ids = (states: string, made = new Map<number, string>()) =>
    shownPlans(
      [...states].map((state, id) => plan(id, { state: state === 'o' ? 'planned' : 'done' })),
      made,
    ).map(({ id }) => id);
  expect(ids('xoxxox')).toEqual([1, 4]);
  expect(ids('xxxxxx')).toEqual([0, 1, 2, 3]);
  expect(ids('oooooo')).toEqual([0, 1, 2, 3]);
  expect(ids('oo', new Map([[0, 'stored']]))).toEqual([1]);
});

test.each([
  [4, 4, 0, '10:00', true],
  [4, 1, 0, '14:59', false],
  [4, 1, 0, '15:00', true],
  [0, 0, 0, '18:00', false],
  [0, 0, 2, '15:00', true],
  [0, 0, 2, '14:59', false],
])('%i planned, %i done, %i visits at %s: the day ends: %s', (planned, done, visits, now, ends) => {
  expect(dayEnds({ planned, done, visits } as HomeDay, now)).toBe(ends);
});

test('the day counts what was made, waits for what is on its way, and names what was refused', () => {
  const open = [1, 2, 3, 4].map((id) => ({ id, label: `${id}` }));
  const day = { planned: 5, done: 1, visits: 1, open } as HomeDay;
  const made = (id: number, state: MadeVisit['state']): MadeVisit => ({
    customer: `doctor:${id}`,
    day: '2026-10-06',
    label: `دکتر ${id}`,
    state,
  });
  // the last one wasn't planned
  const visits = [made(1, 'queued'), made(2, 'stored'), made(3, 'refused'), made(9, 'sending')];
  const items = new Map(visits.slice(0, 3).map(({ state }, at) => [at + 1, state]));
  expect(dayWithMade(day, visits, items)).toMatchObject({
    planned: 5,
    done: 3,
    visits: 4,
    waiting: 2,
    refused: ['دکتر 3'],
    open: [{ id: 3 }, { id: 4 }],
  });
});

test.each([
  [{ need: 12, per_day: 1.5 }, 'month', {}, 'برای رسیدن به هدف: روزی ۱٫۵ ویزیت در ۸ روز کاری باقی‌مانده'],
  [{ need: 12, per_day: 0 }, 'month', {}, '۱۲ ویزیت تا هدف'],
  [{ need: 0 }, 'month', {}, 'هدف ماه به دست آمد.'],
  [{ need: 0 }, 'quarter', {}, 'هدف فصل به دست آمد.'],
  [{ need: 0 }, 'last', {}, 'هدف دوره به دست آمد.'],
  [{ need: 0 }, 'month', { target_basis: null }, ''],
  [{ need: 0 }, 'month', { target: 0 }, ''],
  [null, 'month', {}, ''],
])('pace %j of %s, %j', (pace, key, k, text) => {
  const home = { period: { key, left: 8, pace }, k: { visits: 3, target: 15, ...k } } as RepHome;
  expect(paceLine(home)).toBe(text);
});

test('a plan that waits says what is to be done', () => {
  const cycle = { label: 'نیمه اول مهر', first: '2026-10-07' };
  const text = (todo: Partial<PlanTodo>) => planText({ name: 'مهر', day: '2026-10-07', ...todo });
  expect([
    text({ status: 'rejected', note: 'کم است' }),
    text({ status: 'rejected', cycle }),
    text({ cycle }),
    text({ cycle, late: true }),
    text({}),
  ]).toEqual([
    'مدیر برنامه مهر را برای اصلاح برگرداند: کم است ',
    'مدیر برنامه نیمه اول مهر را برای اصلاح برگرداند. ',
    'برنامه نیمه اول مهر هنوز برای تأیید مدیر ارسال نشده است؛ تا ۱۴۰۵/۰۷/۱۴ به‌موقع است. ',
    'برنامه نیمه اول مهر هنوز برای تأیید مدیر ارسال نشده است؛ آغاز شده و با تأخیر ثبت می‌شود. ',
    'برنامه مهر هنوز برای تأیید مدیر ارسال نشده است. ',
  ]);
});

test('the weakest side is told where there are several', () => {
  expect(weakest({ a: 80, b: null, c: 70, d: 70 })).toEqual({ name: 'c', score: 70 });
  expect([weakest({ a: 80, b: null }), weakest({}), weakest(null)]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});
