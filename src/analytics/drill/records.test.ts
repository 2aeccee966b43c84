import { matches } from './records';

test.each([
  ['۱۲', true],
  ['12', true],
  ['علي', true],
  ['A+ 2', true],
  [' ویزیت ', true],
  ['۱۳', false],
])('a search for "%s" finds the record: %s', (typed, found) => {
  const cells = { name: 'علی كریمی', count: '12 ویزیت', grade: 'A+ 2', none: null };
  expect(matches({ cells }, typed)).toBe(found);
});
