import type { PlanEntry } from '../PlanEntry';
import { alreadySwitched, hasCome, judgeKind, standing, timeToSend } from './sinceDrawn';

const drawn = {
  id: 7,
  date: '2026-10-07',
  kind: 'visit',
  state: 'planned',
  label: 'دکتر کاظمی',
  time: '10:30',
  ctype: 'doctor',
  cid: 3,
} as PlanEntry;
const now = (more: Partial<PlanEntry> = {}) => ({ ...drawn, ...more });

const told = (work: () => unknown) => {
  try {
    return work() ?? 'goes out';
  } catch (error) {
    return String(error instanceof Error && error.message);
  }
};

test('an item is found by its id, also when that came as a text, and is gone once it stands on another day', () => {
  const day = (id: unknown) => ({ day: drawn.date, plans: [now({ id: id as number })] });
  expect(standing(drawn, day('7'))).toMatchObject({ label: 'دکتر کاظمی' });
  expect(told(() => standing(drawn, day(8)))).toMatch(/^«دکتر کاظمی» دیگر در برنامه این روز نیست/);
});

test.each<[string, Partial<PlanEntry>, string]>([
  ['nothing has changed', { time_set_by: 102 }, 'goes out'],
  ['it was cancelled', { state: 'cancelled' }, 'پیش از این لغو شده بود.'],
  ['it has an appointment', { time: '13:00' }, '۱۳:۰۰ شده است'],
  ['its appointment is gone', { time: null }, 'برداشته شده است'],
])('who cancels an item: %s', (_, change, answer) => {
  expect(told(() => alreadySwitched(drawn, now(change)))).toContain(answer);
});

test.each<[string, string | undefined, string | null, string | null]>([
  ['untouched, it stays as it is by now', undefined, '13:00', '13:00'],
  ['untouched and none', undefined, '', null],
  ['chosen, nobody else did', '09:00', '10:30', '09:00'],
  ['none was chosen', '', '10:30', ''],
  ['both chose the same', '13:00', '13:00', '13:00'],
])('the time of a move: %s', (_, chosen, time, sent) => {
  expect(timeToSend(chosen, drawn, now({ time }))).toBe(sent);
});

test('both have chosen another time, or another companion: the second is told which', () => {
  expect(told(() => timeToSend('09:00', drawn, now({ time: '13:00' })))).toContain('۱۳:۰۰ شده است');
  const double = now({ kind: 'double', companion_id: 102, companion: { id: 102, name: 'بهرام صادقی' } });
  const judge = (companion_id: number) =>
    told(() => judgeKind({ kind: 'double', companion_id }, drawn, double));
  expect(judge(103)).toContain('دابل ویزیت با بهرام صادقی');
  expect(judge(102)).toBe('goes out');
});

test('whoever has come into the day meanwhile would stand there twice; who was there before may be added again', () => {
  const one = [now()];
  expect([
    hasCome('doctor:3', [], one),
    hasCome('doctor:3', one, one),
    hasCome('doctor:3', [], [now({ state: 'cancelled' })]),
    hasCome('', [], one),
  ]).toEqual([true, false, false, false]);
});
