import { fireEvent, render, screen } from '@testing-library/react-native';
import { runningVersion } from '@/core/client';
import { useWaitingUpdate } from '@/core/updates';
import { AppVersionRow } from './AppVersionRow';

jest.mock('@/core/client', () => ({ runningVersion: jest.fn(() => null) }));
jest.mock('@/core/updates', () => ({ hasOwnUpdates: true, useWaitingUpdate: jest.fn() }));

test('offers a downloaded update, which restarts the app', () => {
  const apply = jest.fn();
  jest.mocked(useWaitingUpdate).mockReturnValue({ waiting: false, apply });
  render(<AppVersionRow />);
  expect(screen.getByText('نسخه برنامه')).toBeOnTheScreen();
  expect(screen.queryByRole('button')).toBeNull();

  jest.mocked(runningVersion).mockReturnValue('12');
  jest.mocked(useWaitingUpdate).mockReturnValue({ waiting: true, apply });
  screen.rerender(<AppVersionRow />);
  expect(screen.getByText('نسخه ۱۲')).toBeOnTheScreen();
  fireEvent.press(screen.getByRole('button', { name: 'به‌روزرسانی' }));
  expect(apply).toHaveBeenCalledTimes(1);
});
