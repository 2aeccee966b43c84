import { render, screen } from '@testing-library/react-native';
import { exampleForm } from '@/visits/state/examples.fixture';
import { MessageBody } from './MessageBody';
import { MessageChips } from './MessageChips';
import { offeredMessages } from './offeredMessages';

const chips = ['وکسترال: ایمنی', 'لیپوما: قیمت', 'لیپوما: اثر'];
const nothing = { products: [], messages: [], aiMessages: [], msgIds: [], msgKeys: {} };

test.each([
  ['nothing is chosen', {}, [], []],
  ['a product has no approved messages', { products: ['درمالیا'] }, [], []],
  ['a message names a product that isn’t chosen', { messages: ['لیپوما: قیمت'] }, ['لیپوما'], []],
  [
    'the report has others',
    { products: ['وکسترال'], messages: ['ارزان است'], aiMessages: ['ارزان است', 'در دسترس است'] },
    ['وکسترال'],
    ['ارزان است', 'در دسترس است'],
  ],
  // of a customer for whom it isn't offered any more
  ['a delivered one is no longer on offer', { messages: ['وکسترال: بیمه'] }, [], ['وکسترال: بیمه']],
])('messages on offer when %s', (_, s, products, others) => {
  const offered = offeredMessages({ ...nothing, ...s }, chips);
  expect(offered.groups.map(({ product }) => product)).toEqual(products);
  expect(offered.others).toEqual(others);
});

test('a message that the report names without its product asks for the product', () => {
  const s = { ...nothing, messages: ['لیپوما: قیمت'] };
  render(<MessageChips s={s} data={exampleForm()} dispatch={() => {}} />);
  screen.getByText('ابتدا محصول را انتخاب کنید');
  screen.getByRole('button', { name: 'قیمت', selected: true });
});

test.each([
  ['ا'.repeat(320), false],
  ['ا'.repeat(321), true],
  [Array(6).fill('ا').join('\n'), false],
  [Array(7).fill('ا').join('\n'), true],
])('a long message is folded: %#', (text, isFolded) => {
  render(<MessageBody text={text} />);
  expect(screen.queryByText('متن کامل') !== null).toBe(isFolded);
});
