import { addDays } from '@/core/format';
import type { CalendarData, DayStats, MonthBlock, MonthSummary } from '../CalendarData';
import { latenessNote, standText } from './approval/texts';
import { planDay } from './days/planDay';
import { emptyDays } from './emptyDays';
import { explanation, visitsLeft } from './fill/explanation';

const TODAY = '2026-10-06'; // a Tuesday
/** The week of today and the next, from Saturday. */
const week = (day: string) => Array.from({ length: 7 }, (_, at) => addDays(day, at));
const cells = [null, null, ...week('2026-10-03').slice(2), ...week('2026-10-10')];

describe('empty days', () => {
  const find = (stats: Record<string, DayStats | null>, more: Partial<MonthBlock> = {}, visits = 9) => {
    const month = { summary: { visits }, ...more } as MonthBlock;
    const holidays = { '2026-10-11': 'عید' };
    return emptyDays({ cells, stats, holidays, month } as unknown as CalendarData, TODAY);
  };
  const stats = {
    '2026-10-05': null,
    '2026-10-06': { visits: 3 },
    '2026-10-07': { plan_visits: 2 },
    '2026-10-12': { leave: true },
    '2026-10-13': { plan_visits: 0, acts: 2 },
  };

  test('are working days from today on, without visits, leave or holiday', () => {
    expect(find(stats)).toEqual(['2026-10-06', '2026-10-10', '2026-10-13', '2026-10-14']);
  });

  test('lie within what is planned at once', () => {
    const cycle = { first: '2026-10-10', last: '2026-10-13' };
    expect(find(stats, { cycle })).toEqual(['2026-10-10', '2026-10-13']);
  });

  test('are none in a plan without visits', () => {
    expect([find(stats, {}, 0), find(stats, { summary: null })]).toEqual([[], []]);
  });
});

const plain = { stats: null, isFree: false, isEmpty: false, isPast: false, isInCycle: true };

test.each([
  ['no visits and nothing to say', {}, '', 'plain', 1],
  ['a full day', { stats: { plan_visits: 10 } }, '۱۰', 'plain', 1],
  ['too many visits', { stats: { plan_visits: 11 } }, '۱۱', 'full', 1],
  ['too many, but over', { stats: { plan_visits: 11 }, isPast: true }, '۱۱', 'off', 1],
  ['a gap', { isEmpty: true }, '!', 'empty', 1],
  ['leave', { stats: { leave: true, plan_visits: 2 } }, 'مرخصی', 'leave', 1],
  ['a Thursday', { isFree: true }, '', 'off', 0.5],
  ['a Thursday with a visit', { isFree: true, stats: { plan_visits: 1 } }, '۱', 'off', 1],
  ['another cycle', { isInCycle: false, stats: { plan_visits: 3 } }, '۳', 'plain', 0.3],
])('a day in the grid: %s', (_, about, text, ground, opacity) => {
  expect(planDay(TODAY, { ...plain, ...about })).toMatchObject({ text, ground, opacity });
});

const summary = (more: Partial<MonthSummary>) =>
  ({ planned: 3, need: 10, targets: 4, ...more }) as MonthSummary;

test.each([
  [{}, /^۳ از ۱۰ ویزیت لازم برای ۴ پزشک فهرست هدف فعلی در برنامه است/],
  [{ basis: null }, /فهرستی برای ویزیت ندارید/],
  [{ basis: '' }, /فهرستی برای ویزیت ندارید/],
  [{ basis: 'capacity' }, /ظرفیت ماهانه/],
  [{ basis: 'period', basis_fa: 'پاییز' }, /۴ پزشک انتخاب تأییدشده دوره .*\(پاییز؛ ویزیت هر پزشک/],
  [{ basis: 'mixed' }, /۴ پزشک دوره و فهرست فعلی .*\(ویزیت هر پزشک/],
  [{ basis: 'constructor' }, /۴ پزشک فهرست هدف فعلی/],
])('the plan is measured against %j', (basis, text) => {
  expect(explanation(summary(basis), 'ماه')).toMatch(text);
});

test('what is left to spread goes by what is due, where that is told', () => {
  expect(
    [{}, { planned: 12 }, { due: 6 }, { due: 6, due_planned: 2 }, { due: 0 }].map((more) =>
      visitsLeft(summary(more)),
    ),
  ).toEqual([7, 0, 6, 4, 0]);
});

describe('the approval', () => {
  const month = (more: object): MonthBlock =>
    ({ key: '1405-07', name: 'مهر', plan: {}, ...more }) as MonthBlock;
  const cycle = { noun: 'هفته', first: '2026-10-10', last: '2026-10-16' };

  test('a cycle says until when it comes in time', () => {
    expect(latenessNote(month({}))).toBe('');
    expect(latenessNote(month({ cycle }))).toBe(' تا ۱۴۰۵/۰۷/۱۷ ارسال به‌موقع است.');
    expect(latenessNote(month({ cycle, late_if_sent: true }))).toMatch(/^ این هفته آغاز شده است/);
  });

  test.each([
    [{ decided_by: 'auto', decided_at: '2026-10-06T10:00' }, {}, 'تأیید طبق قاعده خودکار | ۱۴۰۵/۰۷/۱۴'],
    [{ decided_by: 5 }, { self_decided: true, decider: { name: 'سارا' } }, 'تأیید توسط خود'],
    [{ decided_by: 5 }, { decider: { name: 'سارا' } }, 'تأیید سارا'],
    [{}, { decider: null }, 'تأیید مدیر'],
  ])('approved: %j %j', (plan, more, text) => {
    expect(standText(month({ plan: { ...plan, status: 'approved' }, ...more }), true)).toBe(text);
  });
});
