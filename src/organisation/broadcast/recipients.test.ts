import type { Recipient } from './BroadcastData';
import { audienceOf, found, idsOf, isFull, present, toggleGroup } from './recipients';

const reps: Recipient[] = [
  { id: 1, name: 'Sara', area: null, line: 'CNS' },
  { id: '2', name: 'رضا', area: 'کرج', region: 'البرز' },
  { id: 3, name: 'الهام' },
];

test('a group is picked whole, and only the listed reps of it are counted', () => {
  const ids = idsOf({ key: 'a', kind: 'line', label: 'CNS', ids: ['1', 2, 2, 9] });
  expect(ids).toEqual(['1', '2', '9']);
  const picked = toggleGroup(['3', '2'], ids);
  expect(picked).toEqual(['3', '2', '1', '9']);
  expect(isFull(ids, picked)).toBe(true);
  expect(toggleGroup(picked, ids)).toEqual(['3']);
  expect(isFull([], picked)).toBe(false);
  expect(present(picked, reps)).toEqual(['3', '2', '1']);
});

test.each([
  ['', 3],
  [' کرج ', 1],
  ['CNS', 1],
  ['cns', 0],
])('a search for %j finds %d', (text, n) => {
  expect(found(reps, text)).toHaveLength(n);
});

test('an audience of nobody is empty', () => {
  expect(['', null, undefined, '105', '105,106'].map(audienceOf)).toEqual([0, 0, 0, 1, 2]);
});
