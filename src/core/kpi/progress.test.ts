import { reached, toneOf } from './progress';

test.each([
  [45, 50, 0.9, 'ok'],
  [30, 50, 0.6, 'warn'],
  [29, 50, 0.58, 'bad'],
])('%p of %p', (value, target, share, tone) => {
  expect(reached(value, target)).toBe(share);
  expect(toneOf(share)).toBe(tone);
});

test('without two numbers and a target there is no share', () => {
  expect([reached(4, 0), reached(4, null), reached(null, 50), reached('۶۱٪', '۸۰٪')]).toEqual(
    Array(4).fill(undefined),
  );
});
