import { num, pct } from '@/core/format';
import { compact } from './compact';
import { niceTicks, tickText } from './niceTicks';

test.each([
  [0, 4, [0, 1]],
  [-5, 4, [0, 1]],
  [Number.NaN, 4, [0, 1]],
  [100, 4, [0, 25, 50, 75, 100]],
  [7, 4, [0, 2, 4, 6, 8]],
  [41, 4, [0, 20, 40, 60]],
  [10, 4, [0, 2.5, 5, 7.5, 10]],
  [0.37, 4, [0, 0.1, 0.2, 0.3, 0.4]],
  [1180, 4, [0, 500, 1000, 1500]],
  [1180, 5, [0, 250, 500, 750, 1000, 1250]],
])('a scale up to %p in about %p steps', (max, intervals, ticks) => {
  expect(niceTicks(max, intervals)).toEqual(ticks);
});

test('whatever the largest value, the scale reaches it in two to five round steps', () => {
  for (let max = 0.013; max < 1e13; max *= 1.37) {
    const ticks = niceTicks(max);
    expect(ticks.at(-1)).toBeGreaterThanOrEqual(max * (1 - 1e-6));
    expect(ticks.at(-2)).toBeLessThan(max);
    expect(ticks.length).toBeGreaterThan(2);
    expect(ticks.length).toBeLessThan(6);
  }
});

test('a tick is written exactly, also where its format rounds', () => {
  const written = (max: number, format: (value: number) => string, intervals?: number) =>
    niceTicks(max, intervals).map((tick) => tickText(tick, format));
  expect(written(10, num)).toEqual(['۰', '۲٫۵', '۵', '۷٫۵', '۱۰']);
  expect(written(1, num)).toEqual(['۰', '۰٫۲۵', '۰٫۵', '۰٫۷۵', '۱']);
  expect(written(5000, num)).toEqual(['۰', '۲٬۰۰۰', '۴٬۰۰۰', '۶٬۰۰۰']);
  expect(written(0.5, pct)).toEqual(['۰٪', '۲۰٪', '۴۰٪', '۶۰٪']);
  expect(written(0.1, pct)).toEqual(['۰٪', '۲٫۵٪', '۵٪', '۷٫۵٪', '۱۰٪']);
  expect(written(0.01, pct)).toEqual(['۰٪', '۰٫۲۵٪', '۰٫۵٪', '۰٫۷۵٪', '۱٪']);
  expect(written(1.2e6, compact, 5).slice(-2)).toEqual(['۱ میلیون', '۱٫۲۵ میلیون']);
});
