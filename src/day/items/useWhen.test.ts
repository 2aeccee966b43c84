import { act, renderHook } from '@testing-library/react-native';
import { useWhen } from './useWhen';

test('what is untouched follows the item, and a choice ends with what it was made for', () => {
  const item = { date: '2026-10-07', time: null as string | null };
  const days = ['2026-10-07', '2026-10-08'];
  const { result, rerender } = renderHook(
    ({ of, moveDays }: { of: typeof item; moveDays: string[] }) => useWhen(of, moveDays, of.date),
    { initialProps: { of: item, moveDays: days } },
  );
  const now = () => [result.current.day, result.current.time, result.current.isTimeChosen];
  expect(now()).toEqual(['2026-10-07', '', false]);

  act(() => result.current.setDay('2026-10-08'));
  rerender({ of: { ...item }, moveDays: days });
  expect(now()).toEqual(['2026-10-08', '', false]);
  rerender({ of: item, moveDays: ['2026-10-07'] });
  expect(now()).toEqual(['2026-10-07', '', false]);

  // the manager has made an appointment meanwhile
  act(() => result.current.setTime('09:00'));
  expect(now()).toEqual(['2026-10-07', '09:00', true]);
  rerender({ of: { ...item, time: '10:30' }, moveDays: days });
  expect(now()).toEqual(['2026-10-07', '10:30', false]);
  act(() => result.current.setTime(''));
  expect(now()).toEqual(['2026-10-07', '', true]);
});
