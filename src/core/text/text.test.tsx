import { render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { T } from './T';

/** The marks as a reader of the test can see them. */
const seen = (content: ReactNode) => {
  render(<T testID="text">{content}</T>);
  const words = (node: ReturnType<typeof screen.getByTestId>): string =>
    node.children.map((child) => (typeof child === 'string' ? child : words(child))).join('');
  return words(screen.getByTestId('text')).replaceAll('\u200f', '⟸').replaceAll('\u200e', '⟹');
};

test.each([
  ['Osvix را نمی‌شناسد', '⟸Osvix را نمی‌شناسد'],
  ['«Osvix» تمام شده', '⟸«Osvix» تمام شده'],
  ['گرید A+ و B', 'گرید A+⟹ و B'],
  ['NF ۶ | پوشش ۸۰٪', '⟸NF⟸ ۶ |\ufeff\u00a0پوشش ۸۰٪'],
  ['Osvix: ۵', '⟸Osvix⟸: ۵'],
  ['سه گرید A+ (۵ بار)', 'سه گرید A+⟹⟸ (۵ بار)'],
  ['کد ZX-۲۰۴ و Osvix 40', 'کد ZX-۲۰۴ و Osvix 40'],
  ['Osvix 40 | A+', 'Osvix 40 |\ufeff\u00a0A+'],
  ['همه رکوردها ←', 'همه رکوردها\u00a0←'],
  ['۱۲ ویزیت', '۱۲ ویزیت'],
  [
    'دکتر راضی بود.\nOsvix را می‌نویسد\nNF\n۶ بسته\n\nZX هم',
    'دکتر راضی بود.\n⟸Osvix را می‌نویسد\nNF\n۶ بسته\n\n⟸ZX هم',
  ],
])('Persian text keeps its order around Latin words: %s', (text, marked) => {
  expect(seen(text)).toBe(marked);
});

test('pieces count as one text', () => {
  const complain = jest.spyOn(console, 'error');
  const grade = 'A+';
  expect(seen(['گرید ', grade, ' است'])).toBe('گرید A+⟹ است');
  expect(seen(['خلاصه:\n', <T key="name">Osvix</T>, ' خوب بود\nOsvix'])).toBe(
    'خلاصه:\n⟸Osvix خوب بود\nOsvix',
  );
  render(
    <T testID="title">
      {grade}
      <T>{'  ۱۲'}</T>
    </T>,
  );
  expect(screen.getByTestId('title').children[0]).toBe('\u200f');
  render(
    <T>
      {'۷ ویزیت'}
      {['انجام شد', 'انجام نشد'].map((what) => (
        <T key={what} testID={what}>{` | ۱ ${what}`}</T>
      ))}
    </T>,
  );
  screen.getByTestId('انجام نشد');
  expect(complain).not.toHaveBeenCalled();
});

test('what is to be copied gets no marks', () => {
  const message = 'رمز تازه: Kx4+ ۱۲';
  render(<T exact>{message}</T>);
  screen.getByText(message);
});
