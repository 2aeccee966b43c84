import type { EvaluationRow, ScoreSummary } from '../types';
import { besideCompany, byDimension, weakest } from './figures';

test.each([
  [72.4, 70.1, '۲٫۳ امتیاز بالاتر از شرکت'],
  [70.1, 72.4, '۲٫۳ امتیاز پایین‌تر از شرکت'],
  [0, 0.04, 'برابر میانگین شرکت'],
  [null, 70, ''],
  [70, null, ''],
])('an average of %s beside the company’s %s', (average, avg, text) => {
  expect(besideCompany(average, { n: 3, avg })).toBe(text);
});

test('the weakest of at least two scored dimensions', () => {
  const of = (dims: ScoreSummary['dims']) => weakest({ n: 1, dims });
  expect(of({ الف: 50, ب: null, پ: 0, ت: 0 })).toEqual({ label: 'پ', pct: 0 });
  expect(of({ الف: 50, ب: null })).toBeNull();
  expect(of(null)).toBeNull();
});

test('sorted by a dimension, evaluations from forms without it come last, in their old order', () => {
  const rows = [
    { id: 1 },
    { id: 2, by_dim: { ب: 60 } },
    { id: 3, by_dim: { ب: null } },
    { id: 4, by_dim: { ب: 0 } },
  ];
  const sorted = byDimension(rows as unknown as EvaluationRow[], 'ب');
  expect(sorted.map(({ id }) => id)).toEqual([4, 2, 1, 3]);
});
