import { act, fireEvent, screen } from '@testing-library/react-native';
import { router, Stack } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { FormErrorBoundary } from './FormErrorBoundary';

jest.mock('@/core/updates', () => ({ checkNow: jest.fn(), useWaitingUpdate: () => ({ waiting: false }) }));

let isOdd = true;

function Form() {
  if (isOdd) throw new Error('an odd draft');
  return <Text>فرم ویزیت</Text>;
}

test('from a form that fails the way leads to the drafts, and back to the form', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));
  renderRouter({
    _layout: () => <Stack />,
    index: { default: Form, ErrorBoundary: FormErrorBoundary },
    'rep/drafts': () => <Text>ویزیت نیمه‌کاره</Text>,
  });
  await pass();
  fireEvent.press(screen.getByText('پیش‌نویس‌ها و صف ارسال'));
  await pass();
  screen.getByText('ویزیت نیمه‌کاره');
  isOdd = false; // the draft was deleted there
  act(() => router.back());
  await pass();
  screen.getByText('فرم ویزیت');
});
