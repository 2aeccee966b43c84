import { fireEvent, render, screen } from '@testing-library/react-native';
import { Composer } from './Composer';

const field = () => screen.getByLabelText('پیام به پشتیبانی');

function type(text: string) {
  fireEvent.changeText(field(), text);
  fireEvent(field(), 'submitEditing');
}

test('the return key sends the text without the space around it', () => {
  const onSend = jest.fn(() => true);
  render(<Composer onSend={onSend} busy={false} />);
  type(' \n ');
  expect(onSend).not.toHaveBeenCalled();
  type(' سلام \n');
  expect(onSend.mock.calls).toEqual([['سلام']]);
  expect(field().props.value).toBe('');
});

test('a text that isn’t taken stays', () => {
  const onSend = jest.fn(() => false);
  const { rerender } = render(<Composer onSend={onSend} busy={false} />);
  type('سلام');
  expect(onSend).toHaveBeenCalledTimes(1);
  rerender(<Composer onSend={onSend} busy />);
  fireEvent(field(), 'submitEditing');
  expect(onSend).toHaveBeenCalledTimes(1);
  expect(field().props.value).toBe('سلام');
});
