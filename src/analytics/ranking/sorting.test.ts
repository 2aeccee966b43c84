import { nextSort, sorted } from './sorting';

test('taps on a title sort falling, rising, and not at all; what is missing stays last', () => {
  const rows = [{ n: 2 }, { n: null }, { n: 3 }, { n: 1 }];
  const order = (down: boolean) => sorted(rows, ({ n }) => n, down).map(({ n }) => n);
  expect([order(true), order(false)]).toEqual([
    [3, 2, 1, null],
    [1, 2, 3, null],
  ]);
  expect(rows[0]).toEqual({ n: 2 });
  const first = nextSort({ key: 'other', down: false }, 'n');
  const second = nextSort(first, 'n');
  expect([first, second, nextSort(second, 'n')]).toEqual([
    { key: 'n', down: true },
    { key: 'n', down: false },
    undefined,
  ]);
});
