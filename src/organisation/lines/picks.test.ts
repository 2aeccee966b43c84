import { rebased } from './picks';

test.each([
  ['nothing changed here', [1, 2], [1, 2], [3], [3]],
  ['one more here, one more there', [1, 2, 4], [1, 2], [1, 2, 3], [1, 2, 3, 4]],
  ['one less here, one more there', [2], [1, 2], [1, 2, 3], [2, 3]],
  ['one less here, the other less there', [2], [1, 2], [1], []],
  ['the same on both sides', [1, 3], [1, 2], [1, 3], [1, 3]],
])('lines picked while a colleague changes them: %s', (_, picked, from, now, result) => {
  expect(rebased(picked, from, now)).toEqual(result);
});
