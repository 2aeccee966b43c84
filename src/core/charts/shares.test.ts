import { shares } from './shares';

const keys = ['a', 'b', 'c', 'd', 'e', 'f', 'g'].map((key) => ({ key, label: key.toUpperCase() }));

const told = (row: Parameters<typeof shares>[0]) => {
  const { segments, total } = shares(row, keys, 'سایر');
  return [total, ...segments.map(({ label, value, share }) => `${label} ${value} ${share}`)];
};

test('six categories stand for themselves, what is over belongs to the rest', () => {
  expect(told({ label: '', values: { a: 2, b: null, f: 1, g: 3, other: 2 } })).toEqual([
    8,
    'A 2 ۲۵٪',
    'F 1 ۱۳٪',
    'سایر 5 ۶۳٪',
  ]);
});

test('a total beyond the categories adds a rest; one below them is not believed', () => {
  expect(told({ label: '', values: { a: 3 }, total: 4 })).toEqual([4, 'A 3 ۷۵٪', 'سایر 1 ۲۵٪']);
  expect(told({ label: '', values: { a: 3 }, total: 1 })).toEqual([3, 'A 3 ۱۰۰٪']);
  expect(told({ label: '', values: {} })).toEqual([0]);
});
