import { render, screen } from '@testing-library/react-native';
import type { VisitTarget } from '@/day/targets';
import { CoverageCell, Flags, flagScore, repsHref, type TeamKpiRow, VisitsCell } from '.';
import { standingOf, standings } from './standings';

const texts = () =>
  screen
    .queryAllByText(/./)
    .map(({ children }) => children.join('').replace(/[\u200e\u200f\u2066-\u2069]/g, ''));

jest.mock('@/core/kpi', () => {
  const { Text } = jest.requireActual('react-native');
  return { Meter: ({ tone }: { tone: string }) => <Text>{tone}</Text> };
});

test('a red flag weighs more than ten others, however it is spelled', () => {
  const score = (...flags: string[]) => flagScore({ flags });
  expect([
    score('نامعتبر', 'پوشش کم', 'بدون دابل'),
    score('نا‌معتبر'),
    score('بدون دابل'),
    score(),
    flagScore({ flags: null }),
    flagScore({}),
  ]).toEqual([23, 11, 1, 0, 0, 0]);
});

test.each<[string[] | undefined, number | undefined, string[]]>([
  [['الف', 'ب', 'پ'], undefined, ['الف', 'ب', '+۱']],
  [['الف', 'ب', 'پ'], 3, ['الف', 'ب', 'پ']],
  [[], undefined, ['—']],
  [undefined, undefined, ['—']],
])('of the flags %j at most %s show', (flags, max, shown) => {
  render(<Flags flags={flags} max={max} />);
  expect(texts()).toEqual(shown);
});

test.each<[VisitTarget, string[]]>([
  [{ visits: 24, target: 20, target_basis: null }, ['۲۴؛ بدون هدف']],
  [{ visits: 24, target: 0, target_basis: 'grade' }, ['۲۴؛ بدون هدف']],
  [{ visits: 24 }, ['۲۴؛ بدون هدف']],
  [{ visits: 20, target: 20, target_done: 3 }, ['۲۰ / ۲۰', 'ok']],
  [
    { visits: 24, target: 20, target_done: 16, target_basis: 'grade', target_other: 8 },
    ['۱۶ / ۲۰', 'warn', '+۸ دیگر'],
  ],
  [
    { visits: 15, target: 20, target_done: 15, target_basis: 'capacity', target_other: 8 },
    ['۱۵ / ۲۰', 'bad'],
  ],
])('the visits of %j', (k, shown) => {
  render(<VisitsCell k={k} />);
  expect(texts()).toEqual(shown);
});

test.each<[coverage: number | null, target: number | null | undefined, string[]]>([
  [0.6, undefined, ['۶۰٪', 'warn']],
  [0.59, 0, ['۵۹٪', 'bad']],
  [1, null, ['۱۰۰٪', 'ok']],
  [0.85, 0.85, ['۸۵٪', 'ok']],
  [0.7, 0.85, ['۷۰٪', 'warn']],
  [0.5, 0.85, ['۵۰٪', 'bad']],
  [0.5, 0.5, ['۵۰٪', 'ok']],
  [0.49, 0.5, ['۴۹٪', 'bad']],
  [null, 0.85, ['۰٪', 'bad']],
])('a coverage of %s, where %s is aimed at', (coverage, coverage_target, shown) => {
  render(<CoverageCell k={{ coverage, coverage_target }} />);
  expect(texts()).toEqual(shown);
});

const row = (id: string, visits: number, more: Partial<TeamKpiRow> = {}): TeamKpiRow => ({
  rep: { id, name: id },
  visits,
  target: 10,
  ...more,
});
const ids = (rows: TeamKpiRow[]) => rows.map(({ rep }) => rep.id).join(' ');

describe('standings', () => {
  const idle = { active: false };

  test('a small team is listed whole, from the furthest behind on', () => {
    const rows = [
      row('a', 9),
      row('b', 12, { target: 0 }),
      row('c', 5, idle),
      row('d', 3),
      row('e', 3, { active: null }),
      row('f', 20, { target_basis: 'grade', target_done: 1 }),
      row('g', 8, { target_basis: null }),
      row('h', 0, idle),
    ];
    const { all, behind, ahead, idle: others } = standings(rows);
    expect(ids(all)).toBe('b f d e g a');
    expect([behind, ahead, others]).toEqual([[], [], 2]);
    expect(all.map(standingOf)).toEqual([0, 0.1, 0.3, 0.3, 0.8, 0.9]);
  });

  test('of a larger one both ends are', () => {
    const {
      all,
      behind,
      ahead,
      idle: others,
    } = standings([4, 7, 1, 6, 2, 5, 3].map((n) => row(String(n), n)));
    expect([ids(all), ids(behind), ids(ahead), others]).toEqual(['', '1 2 3', '7 6 5', 0]);
  });
});

test('the comparison list opens for the same period and line', () => {
  expect(repsHref({ key: '30' })).toBe('/admin/reps?period=30');
  expect(repsHref({ key: 'plan', line: 'CNS /2' })).toBe('/admin/reps?period=plan&line=CNS%20%2F2');
});
