import { faText } from './faText';

test('numbers of Latin words keep their digits', () => {
  expect(faText('گرید A+ 12 و B12: 30 از 4.5')).toBe('گرید A+ 12 و B12: ۳۰ از ۴٫۵');
});
