import { tableCaption } from './SourceTable';
import { cellText, figureText, withSources } from './texts';

test('marks of sources become words, with one space before each', () => {
  expect(withSources('رشد داشت  [q2] و بعد\n[q10]. [x]')).toBe('رشد داشت (منبع ۲) و بعد (منبع ۱۰). [x]');
});

test.each([
  [3.4, '۳٫۴'],
  [0.354, '۰٫۳۵'],
  [12345.678, '۱۲٬۳۴۵٫۶۸'],
  [-0.5, '-۰٫۵'],
  [-0.001, '۰'],
  [2000, '۲٬۰۰۰'],
])('%d is written %s', (value, text) => {
  expect(figureText(value)).toBe(text);
});

test('labels come as numbers, as texts and not at all', () => {
  expect([7, '07/12', 'B12', null, undefined].map(cellText)).toEqual(['۷', '۰۷/۱۲', 'B12', '', '']);
});

test.each([
  [{ total: 40 }, 'منبع ۳؛ ۱۶ ردیف از ۴۰، همه در فایل اکسل'],
  [{ total: 'بیش از 1000' }, 'منبع ۳؛ بیش از ۱۰۰۰ ردیف، ۱۶ ردیف اول'],
  [{ total: 16 }, 'منبع ۳'],
  [{}, 'منبع ۳'],
])('the caption of 16 rows of %j', (of, text) => {
  expect(tableCaption({ source: 'q3', ...of }, 16)).toBe(text);
});
