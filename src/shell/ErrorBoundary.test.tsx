import { fireEvent, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { checkNow } from '@/core/updates';
import { ErrorBoundary } from './ErrorBoundary';

const mockUpdate = { waiting: false, apply: jest.fn() };
jest.mock('@/core/updates', () => ({ checkNow: jest.fn(), useWaitingUpdate: () => mockUpdate }));

test('a screen that failed looks for a newer version, and can be tried again', () => {
  const listening = jest.spyOn(AppState, 'addEventListener');
  const retry = jest.fn(async () => {});
  const view = <ErrorBoundary error={new Error('broken')} retry={retry} />;
  render(view);
  listening.mock.calls[0]?.[1]('active');
  expect(checkNow).toHaveBeenCalledTimes(2);
  fireEvent.press(screen.getByText('تلاش دوباره'));
  expect(checkNow).toHaveBeenCalledTimes(3);
  expect(retry).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('به‌روزرسانی')).toBeNull();

  mockUpdate.waiting = true;
  screen.rerender(<ErrorBoundary error={new Error('broken')} retry={retry} />);
  fireEvent.press(screen.getByText('به‌روزرسانی'));
  expect(mockUpdate.apply).toHaveBeenCalledTimes(1);
});
