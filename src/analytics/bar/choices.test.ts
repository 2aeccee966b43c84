import { addDays } from '@/core/format';
import { chosen, periodKeys, rangeOf } from './choices';

const reps = [{ id: 7, name: 'سارا', line: 'Cardio', province: 'تهران' }];

test.each([
  ['line', 'Derma', {}, { line: 'Derma', rep: undefined }],
  ['line', undefined, {}, { line: undefined }],
  ['line', 'Cardio', {}, { line: 'Cardio' }],
  ['line', 'Cardio', { province: 'فارس' }, { line: 'Cardio', rep: undefined }],
  ['province', 'فارس', {}, { province: 'فارس', rep: undefined }],
  ['product', 'X', {}, { product: 'X' }],
] as const)('choosing %s %s with %j writes %j', (key, value, more, written) => {
  expect(chosen(key, value, { rep: '7', ...more }, reps)).toStrictEqual(written);
  // nobody knows where one belongs who isn't listed
  expect(chosen(key, value, { rep: '8', ...more }, reps)).toStrictEqual({ [key]: value });
});

test('a range of days', () => {
  const today = '2026-06-10';
  expect(rangeOf('2026-06-01', '', today)).toBeUndefined();
  expect(rangeOf('2026-07-01', today, today)).toEqual({ from: today, to: '2026-07-01' });
  expect(rangeOf(addDays(today, 1), '2026-07-01', today)?.problem).toContain('هنوز نیامده');
  expect(rangeOf('2023-01-01', addDays('2023-01-01', 1098), today)?.problem).toBeUndefined();
  expect(rangeOf('2023-01-01', addDays('2023-01-01', 1099), today)?.problem).toContain('سه سال');
});

test('the periods come in the order of the menu, whatever their keys', () => {
  const periods = { 30: '', year: '', week: '', custom: '', quarter: '' };
  expect(periodKeys({ periods })).toEqual(['quarter', '30', 'year', 'custom', 'week']);
});
