import { readCapacity, visitsBody, visitsError, visitTexts } from './lineNumbers';

test.each([
  ['', null],
  ['  ', null],
  ['0', 0],
  ['۱۲۰', 120],
  ['٩٠', 90],
  ['1000', 1000],
  ['1001', undefined],
  ['1e2', undefined],
  ['-5', undefined],
  ['۱٫۵', undefined],
])('a capacity of %j', (text, value) => {
  expect(readCapacity(text)).toBe(value);
});

const grades = ['KOL', 'A', ''];

test.each([
  [{ KOL: '۱٫۵', A: '1,5', '': '۱/۵' }, { KOL: 1.5, A: 1.5, '': 1.5 }, null],
  [{ KOL: '٠', A: '', '': ' ' }, { KOL: 0 }, null],
  [{ KOL: '', A: '', '': '' }, null, null],
  [{ KOL: '8', A: '9', '': '9' }, { KOL: 8, A: 9, '': 9 }, 'A'],
  [{ KOL: '', A: '', '': '1.2.3' }, null, 'بدون گرید'],
])('visits per grade %j', (texts, body, wrong) => {
  expect(visitsBody({ grades }, texts)).toEqual(body);
  const error = visitsError({ grades }, texts);
  if (wrong) expect(error).toContain(wrong);
  else expect(error).toBeNull();
});

test('what is stored comes back as it was', () => {
  const own = { KOL: 4, A: 1.5 };
  expect(visitsBody({ grades }, visitTexts({ grades, own }))).toEqual(own);
  expect(visitsBody({ grades }, visitTexts({ grades, own: null }))).toBeNull();
});
