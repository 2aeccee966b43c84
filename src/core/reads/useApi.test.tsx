import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { ApiError } from '@/core/client';
import { markNet } from '@/core/client/offline';
import { dropRead, fetchOnce } from './answers';
import { cache } from './cache';
import { clearReads } from './clearReads';
import { freshServer, get, hold, pass } from './fakeServer.fixture';
import { ReadsProvider } from './ReadsProvider';
import { markStale } from './refresh';
import { type ReadOptions, useApi } from './useApi';
import { useNoNet } from './useNoNet';

const sent = () => get.mock.calls.map(([path, query]) => (query?.d ? `${path}?d=${query.d}` : path));

async function open<Data>(path: string | null, options?: ReadOptions<Data>, day?: number) {
  const screen = renderHook(
    ({ d }: { d?: number }) => useApi<Data>(path, d === undefined ? undefined : { d }, options),
    { initialProps: { d: day }, wrapper: ReadsProvider },
  );
  await pass(1);
  return screen;
}

beforeEach(freshServer);
afterEach(() => jest.useRealTimers());

test.each([
  ['a server fault is tried twice more', 500, false, 3],
  ['a refusal is final', 404, false, 1],
  ['no answer is tried again', 0, false, 3],
  ['no answer while offline is final', 0, true, 1],
])('%s', async (_, status, offline, tries) => {
  if (offline) markNet(false);
  get.mockRejectedValue(new ApiError(status, 'نشد'));
  const { result } = await open('/visits');
  await pass(10_000);
  expect(get).toHaveBeenCalledTimes(tries);
  expect(result.current).toMatchObject({ isError: true, isPending: false, data: undefined });
  expect(result.current.error?.status).toBe(status);
});

test('one entry for a path and its query; none without a path', async () => {
  await open('/calendar', {}, 1);
  await open('/calendar', {}, 1);
  await open('/calendar', {}, 2);
  const off = await open(null);
  await act(() => off.result.current.refetch());
  expect(sent()).toEqual(['/calendar?d=1', '/calendar?d=2']);
  expect(off.result.current).toMatchObject({ isPending: true, isFetching: false, data: undefined });
});

test('an unchanged answer stays the same object and draws nothing again', async () => {
  get.mockImplementation(async () => ({ lines: [{ id: 1 }] }));
  const drawn = jest.fn();
  const { result } = renderHook(() => {
    drawn();
    return useApi('/meta').data;
  });
  await pass(1);
  const before = result.current;
  drawn.mockClear();
  await act(() => markStale(['/me']));
  expect(get).toHaveBeenCalledTimes(2);
  expect(result.current).toBe(before);
  expect(drawn).not.toHaveBeenCalled();
});

test('a read that nothing shows is marked stale and read when it is next shown', async () => {
  const first = await open('/customers/doctor/12');
  first.unmount();
  await act(() => markStale(['/customers']));
  expect(get).toHaveBeenCalledTimes(1);
  await open('/customers/doctor/12');
  expect(get).toHaveBeenCalledTimes(2);
});

test('an answer that was asked for before a change is dropped, on screen and for who waits for it', async () => {
  const [shown, once] = [hold(), hold()];
  const { result } = await open('/visits/1');
  const waiting = fetchOnce('/visit-form', { cid: '1' }, 60_000);
  await pass(1);
  get.mockImplementation(async () => 'new');
  await act(() => markStale(['/visit']));
  await shown.answer('old');
  await once.answer('old');
  expect(result.current.data).toBe('new');
  expect(await waiting).toBe('new');
});

test('who waits for an answer hears of the end of the session as of any failure', async () => {
  hold();
  const waiting = expect(fetchOnce('/visit-form', {}, 0)).rejects.toBeInstanceOf(ApiError);
  await pass(1);
  clearReads();
  await waiting;
});

test('an answer that was under way never reaches the next session', async () => {
  const old = hold();
  const { result } = await open('/me');
  const next = hold();
  act(clearReads);
  await pass(1);
  await old.answer({ user: 'old' });
  expect(result.current.data).toBeUndefined();
  await next.answer({ user: 'next' });
  expect(result.current.data).toEqual({ user: 'next' });
});

test('the answer before stays while the next one loads and when it failed, and goes with the session', async () => {
  const { result, rerender } = await open('/calendar', { keepPrevious: true, retry: false }, 1);
  const first = { data: { path: '/calendar' }, isPrevious: true, isPending: false, isRefetching: false };
  const second = hold();
  rerender({ d: 2 });
  expect(result.current).toMatchObject(first);
  await second.fail(500);
  expect(result.current).toMatchObject({ ...first, isError: true });

  const third = hold();
  rerender({ d: 3 });
  expect(result.current).toMatchObject(first);
  hold();
  act(clearReads);
  await pass(1);
  expect(result.current).toMatchObject({ data: undefined, isPending: true });
  await third.answer('late');
  expect(result.current.data).toBeUndefined();
});

test('the answer before is kept fresh while the one that was asked for failed', async () => {
  const { result, rerender } = await open<string>('/calendar', { keepPrevious: true }, 1);
  const { answeredAt } = result.current;
  await pass(1000);
  const second = hold();
  rerender({ d: 2 });
  await second.fail(404);
  expect(result.current).toMatchObject({ isPrevious: true, answeredAt });
  get.mockImplementation(async (_, query) => {
    if (query?.d === 2) throw new ApiError(404, 'نشد');
    return 'changed';
  });
  await act(() => markStale(['/calendar']));
  expect(result.current).toMatchObject({ data: 'changed', isPrevious: true, isError: true });
  expect(result.current.answeredAt).toBeGreaterThan(Number(answeredAt));
});

test('a read that must be fetched for this opening shows nothing before that', async () => {
  (await open('/changes', { onOpen: 'wait' })).unmount();
  const second = hold();
  const { result } = await open('/changes', { onOpen: 'wait' });
  expect(result.current.data).toBeUndefined();
  await second.answer('new');
  expect(result.current.data).toBe('new');

  (await open('/chat', { onOpen: 'read' })).unmount();
  hold();
  const again = await open('/chat', { onOpen: 'read' });
  expect(again.result.current).toMatchObject({ data: { path: '/chat' }, isRefetching: true });
});

test('polling follows the latest answer, is shared, and rests while the phone is put away', async () => {
  const appState = jest.spyOn(AppState, 'addEventListener');
  const options: ReadOptions<{ busy: boolean }> = {
    staleTime: 1000,
    refetchInterval: ({ busy }) => busy && 5000,
  };
  get.mockResolvedValue({ busy: true });
  await open('/visits/1', options);
  const bring = (state: 'active' | 'background') => {
    for (const [, listener] of appState.mock.calls) act(() => listener(state));
  };
  await pass(2000);
  await open('/visits/1', { ...options, staleTime: 60_000 });
  await pass(13_500);
  expect(get).toHaveBeenCalledTimes(4);

  bring('background');
  await pass(60_000);
  expect(get).toHaveBeenCalledTimes(4);
  get.mockResolvedValue({ busy: false });
  bring('active');
  await pass(60_000);
  expect(get).toHaveBeenCalledTimes(5);
});

test('fetching once takes a young answer from the cache; a dropped one is gone', async () => {
  await fetchOnce('/visit-form', { cid: '1' }, 60_000);
  await pass(50_000);
  await fetchOnce('/visit-form', { cid: '1' }, 60_000);
  expect(get).toHaveBeenCalledTimes(1);
  dropRead('/visit-form');
  await fetchOnce('/visit-form', { cid: '1' }, 60_000);
  expect(get).toHaveBeenCalledTimes(2);
});

test('without a network there is nothing to show, unless an answer is kept', async () => {
  const noNet = () => renderHook(() => useNoNet(useApi('/rep/home'))).result;
  hold();
  const result = noNet();
  expect(result.current).toBe(false);
  act(() => markNet(false));
  expect(result.current).toBe(true);
  act(() => cache.setQueryData(['/rep/home', {}], { today: [] }));
  await pass(1);
  expect(result.current).toBe(false);
});

test('of the answers that nothing shows, the oldest go', async () => {
  await fetchOnce('/oldest', {}, 0);
  for (let n = 0; n < 201; n++) {
    await pass(1);
    await fetchOnce(`/visits/${n}`, {}, 0);
  }
  const kept = cache
    .getQueryCache()
    .getAll()
    .map(({ queryKey }) => queryKey[0]);
  expect(kept).not.toContain('/oldest');
  expect(kept).toContain('/visits/0');
});
