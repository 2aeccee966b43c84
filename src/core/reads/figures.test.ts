import { figure, withFigures } from './figures';

test.each([
  ['0.25', 0.25],
  ['0', 0],
  [3, 3],
  [null, null],
  [undefined, undefined],
  ['', null],
  ['۱۲٪', null],
])('the figure %j is %j', (sent, value) => {
  expect(figure(sent)).toBe(value);
});

test('texts that only look like figures stay', () => {
  const row = { target: '0', phone: '0912', basis: null };
  expect(withFigures(row, ['target', 'basis'])).toEqual({ target: 0, phone: '0912', basis: null });
});
