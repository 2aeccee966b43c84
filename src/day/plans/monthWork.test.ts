import { renderHook } from '@testing-library/react-native';
import { useMonthWork, workOnMonth } from './monthWork';

afterEach(() => jest.useRealTimers());

test('a clock that is put back keeps no month from being sent', async () => {
  const now = Date.now();
  jest.useFakeTimers({ now: now + 7_200_000 });
  await workOnMonth('fill', null, '1405-11', async () => {});
  const workAt = async (answeredAt: number) =>
    (await renderHook(() => useMonthWork(null, '1405-11', { answeredAt, isFetching: false }))).result.current;
  expect(await workAt(now)).toBe('fill');
  jest.setSystemTime(now);
  expect(await workAt(now)).toBeUndefined();
});
