import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { compareClocks } from '@/core/client/clockAhead';
import { useClock, useTimeDrawn, useToday } from '.';

const at = (time: string) => jest.setSystemTime(new Date(`2026-10-07T${time}`));

beforeEach(() => {
  jest.useFakeTimers();
  at('23:58:30');
});
afterEach(() => jest.useRealTimers());

test('the clock goes on past midnight; who needs the day is drawn again only then', () => {
  const drawn = jest.fn();
  const clock = renderHook(() => useClock()).result;
  const today = renderHook(() => {
    drawn();
    return useToday();
  }).result;
  expect(clock.current).toEqual({ today: '2026-10-07', now: '23:58' });
  act(() => jest.advanceTimersByTime(30_000));
  expect(clock.current.now).toBe('23:59');
  expect(drawn).toHaveBeenCalledTimes(1);
  act(() => jest.advanceTimersByTime(60_000));
  expect(clock.current).toEqual({ today: '2026-10-08', now: '00:00' });
  expect(today.current).toBe('2026-10-08');
  expect(drawn).toHaveBeenCalledTimes(2);
});

test('a phone that was put away over night shows the new day at once; nothing runs when nobody looks', () => {
  const front = jest.spyOn(AppState, 'addEventListener');
  const { result, unmount } = renderHook(() => useToday());
  jest.setSystemTime(new Date('2026-10-08T07:10')); // no timer has run since
  act(() => front.mock.lastCall?.[1]('active'));
  expect(result.current).toBe('2026-10-08');
  unmount();
  expect(jest.getTimerCount()).toBe(0);
});

test('the time of a page that is looked at stands still, until the phone’s clock turns out to be wrong', () => {
  const { result } = renderHook(() => useTimeDrawn());
  act(() => jest.advanceTimersByTime(60_000));
  expect(result.current).toBe('23:58');
  const date = new Date(Date.now() - 3 * 3_600_000).toUTCString();
  act(() => compareClocks(Date.now(), Date.now(), new Headers({ date })));
  expect(result.current).toBe('20:59');
});
