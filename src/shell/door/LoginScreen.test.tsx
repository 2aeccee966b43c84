import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ApiError } from '@/core/client';
import { LoginScreen } from './LoginScreen';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
const mockLogin = jest.fn();
jest.mock('@/services/session', () => ({ useAuth: () => ({ login: mockLogin }) }));

const submit = (label: string) => fireEvent(screen.getByLabelText(label), 'submitEditing');

test('the keyboard signs in once, and a failure stays until the next try', async () => {
  let refuse: (error: Error) => void = () => {};
  mockLogin.mockImplementation(
    () =>
      new Promise((_, reject) => {
        refuse = reject;
      }),
  );
  render(<LoginScreen />);
  fireEvent.changeText(screen.getByLabelText('نام کاربری'), 'sara');
  submit('نام کاربری');
  expect(mockLogin).not.toHaveBeenCalled();

  fireEvent.changeText(screen.getByLabelText('رمز عبور'), ' secret ');
  // both before the screen is drawn as busy
  act(() => {
    submit('نام کاربری');
    submit('رمز عبور');
  });
  expect(mockLogin.mock.calls).toEqual([['sara', ' secret ']]);

  await act(async () => refuse(new ApiError(401, 'رمز درست نیست.')));
  expect(screen.getByText('رمز درست نیست.')).toBeTruthy();
  submit('رمز عبور');
  expect(screen.queryByText('رمز درست نیست.')).toBeNull();
  expect(mockLogin).toHaveBeenCalledTimes(2);
});
