import { tileRows } from './tileRows';
import { targetLine } from './tileWords';

test.each([
  [400, 5, [2, 2, 1], 194],
  [636, 3, [3], 204],
  [1000, 6, [3, 3], 325],
  [1000, 7, [4, 3], 241],
  [320, 1, [1], 320],
])('at a width of %s, %s tiles make rows of %j', (width, count, lengths, first) => {
  const rows = tileRows(
    Array.from({ length: count }, (_, at) => at),
    width,
  );
  expect(rows.map(({ tiles }) => tiles.length)).toEqual(lengths);
  expect(rows.flatMap(({ tiles }) => tiles)).toHaveLength(count);
  expect(rows[0]?.width).toBe(first);
});

test('what is expected by now is told only while it differs from the target', () => {
  const tile = { metric: 'visits', label: '', value: 3, target: 0.3 };
  expect(targetLine({ ...tile, expected: 0.1 + 0.2, unit: 'pct' })).toBe('هدف ۳۰٪');
  expect(targetLine({ ...tile, target: 90, expected: 30 })).toBe('هدف ۹۰ · تا امروز ۳۰');
});
