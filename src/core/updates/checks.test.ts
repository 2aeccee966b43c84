import { AppState, type AppStateStatus } from 'react-native';
import { updates } from '@/platform/updates';
import { startUpdateChecks } from './checks';
import { offersUpdate } from './useWaitingUpdate';

jest.mock('@/platform/updates', () => ({ updates: { on: true, check: jest.fn(), download: jest.fn() } }));

const MINUTE = 60_000;

test('looks for an update on returns to the app, 15 minutes apart, and downloads what it finds', async () => {
  jest.useFakeTimers();
  let change: (state: AppStateStatus) => void = () => {};
  AppState.currentState = 'active';
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    change = listener;
    return { remove: jest.fn() } as never;
  });
  const check = jest.mocked(updates.check).mockRejectedValueOnce(new Error('no network'));
  const returnAfter = async (wait: number) => {
    change('background');
    await jest.advanceTimersByTimeAsync(wait);
    change('active');
    await jest.advanceTimersByTimeAsync(0);
    return check.mock.calls.length;
  };

  startUpdateChecks();
  expect(check).not.toHaveBeenCalled();
  expect(await returnAfter(1000)).toBe(1);
  expect(await returnAfter(5 * MINUTE)).toBe(1);
  expect(updates.download).not.toHaveBeenCalled();
  check.mockResolvedValueOnce({ isAvailable: false, isRollBackToEmbedded: true });
  expect(await returnAfter(11 * MINUTE)).toBe(2);
  expect(updates.download).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

test('a return to the built-in code is no news while it runs', () => {
  expect(offersUpdate({ pending: true, rollback: true }, true)).toBe(false);
  expect(offersUpdate({ pending: true, rollback: true }, false)).toBe(true);
  expect(offersUpdate({ pending: true, rollback: false }, true)).toBe(true);
});
