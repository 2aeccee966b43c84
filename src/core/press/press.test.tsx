import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router, Stack } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { OverPages, Press } from '.';

const button = (name = 'ثبت') => screen.getByLabelText(name);

test('two taps before the next drawing count as one, the next tap counts again', () => {
  const send = jest.fn();
  render(<Press aria-label="ثبت" onPress={send} />);
  act(() => {
    fireEvent.press(button());
    fireEvent.press(button());
  });
  expect(send).toHaveBeenCalledTimes(1);
  fireEvent.press(button());
  expect(send).toHaveBeenCalledTimes(2);
});

test('a press that gives a promise holds the next one back until that has settled', async () => {
  let end = () => {};
  const send = jest.fn(() => new Promise<void>((done) => (end = done)));
  const view = (name: string) => <Press aria-label={name} onPress={send} />;
  render(view('ثبت'));
  fireEvent.press(button());
  fireEvent.press(button());
  expect(send).toHaveBeenCalledTimes(1);
  await act(async () => end());
  fireEvent.press(button());
  expect(send).toHaveBeenCalledTimes(2);

  screen.rerender(view('توقف')); // another action under the same thumb
  fireEvent.press(button('توقف'));
  expect(send).toHaveBeenCalledTimes(3);
});

const pressed = jest.fn();

const Start = () => (
  <>
    <Press aria-label="باز کردن" onPress={() => pressed('page')} />
    <OverPages value>
      <Press aria-label="بستن" onPress={() => pressed('sheet')} />
    </OverPages>
  </>
);

test('a tap that was meant for the page before does nothing, one on a sheet over it does', () => {
  renderRouter({ _layout: () => <Stack />, index: Start, profile: () => <Text>next</Text> });
  const [open, close] = [button('باز کردن'), button('بستن')];
  act(() => router.push('/profile'));
  fireEvent.press(open);
  fireEvent.press(close);
  expect(pressed.mock.calls).toEqual([['sheet']]);
});
