import { fireEvent, render, screen } from '@testing-library/react-native';
import { PhoneForm } from './PhoneForm';

const field = () => screen.getByLabelText('شماره همراه');
const type = (text: string) => fireEvent.changeText(field(), text);
const shown = () => field().props.value;

test('a half-typed number stays when the profile is read again, and goes when another number is saved', () => {
  render(<PhoneForm saved={undefined} />);
  type('0912');
  screen.rerender(<PhoneForm saved="09121112233" />);
  expect(shown()).toBe('۰۹۱۲');
  screen.rerender(<PhoneForm saved="09121112233" />);
  expect(shown()).toBe('۰۹۱۲');
  screen.rerender(<PhoneForm saved="09123334455" />);
  expect(shown()).toBe('۰۹۱۲۳۳۳۴۴۵۵');
});

test('a sample number shows only once it is known that none is saved', () => {
  render(<PhoneForm saved={undefined} />);
  expect(field().props.placeholder).toBeUndefined();
  screen.rerender(<PhoneForm saved="" />);
  expect(field().props.placeholder).toBe('۰۹۱۲۱۲۳۴۵۶۷');
});

test.each([
  ['', '   ', false],
  ['09121112233', ' 09121112233 ', false],
  ['09121112233', '', true],
])('saved %j and typed %j: can be saved is %j', (saved, typed, ready) => {
  render(<PhoneForm saved={saved} />);
  type(typed);
  const save = screen.getByRole('button', { name: 'ذخیره شماره' });
  expect(save).toHaveProp('accessibilityState', expect.objectContaining({ disabled: !ready }));
});
