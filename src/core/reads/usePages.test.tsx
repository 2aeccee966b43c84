import { act, renderHook } from '@testing-library/react-native';
import { ApiError } from '@/core/client';
import { freshServer, get, hold, pass } from './fakeServer.fixture';
import { markStale } from './refresh';
import { usePages } from './usePages';

/** What the server has, by search: two rows make a page. */
let lists: Record<string, number[]>;

const page = (q: string, n: number) => {
  const all = lists[q] ?? [];
  const rows = all.slice(2 * n - 2, 2 * n).map((id) => ({ id }));
  return { page: String(n) as never, pages: Math.ceil(all.length / 2), total: all.length, rows };
};

beforeEach(() => {
  freshServer();
  lists = { a: [1, 2, 3, 4, 5, 6], b: [7, 8] };
  get.mockImplementation(async (_, query) => page(String(query?.q), Number(query?.page)));
});
afterEach(() => jest.useRealTimers());

async function open() {
  const hook = renderHook(({ q }: { q: string }) => usePages('/customers', { q }), {
    initialProps: { q: 'a' },
  });
  await pass(1);
  const ids = () => hook.result.current.data?.flatMap(({ rows }) => rows.map(({ id }) => id));
  const more = async () => {
    act(() => void hook.result.current.loadMore());
    await pass(1);
  };
  return { ...hook, ids, more };
}

test('pages are appended, read again together, and stay until another search has answered', async () => {
  const { result, rerender, ids, more } = await open();
  expect(ids()).toEqual([1, 2]);

  const second = hold();
  await more();
  expect(result.current).toMatchObject({ isLoadingMore: true, isRefetching: false, hasMore: true });
  await second.answer(page('a', 2));
  expect(ids()).toEqual([1, 2, 3, 4]);

  const refresh = hold();
  act(() => void markStale(['/customers']));
  await pass(1);
  expect(result.current).toMatchObject({ isLoadingMore: false, isRefetching: true });
  await more();
  await refresh.answer(page('a', 1));
  expect(ids()).toEqual([1, 2, 3, 4, 5, 6]);
  expect(result.current.hasMore).toBe(false);

  const search = hold();
  rerender({ q: 'b' });
  await pass(1);
  expect(ids()).toEqual([1, 2, 3, 4, 5, 6]);
  expect(result.current).toMatchObject({ isPrevious: true, isRefetching: false });
  await search.answer(page('b', 1));
  expect(ids()).toEqual([7, 8]);
});

test('a further page that fails leaves the loaded ones', async () => {
  const { result, ids, more } = await open();
  const second = hold();
  await more();
  await second.fail(403);
  expect(result.current).toMatchObject({ isError: true, hasMore: true });
  expect(ids()).toEqual([1, 2]);
});

test('after a search that failed the rows before it are kept fresh', async () => {
  const { result, ids, rerender } = await open();
  get.mockImplementation(async (_, query) => {
    if (query?.q === 'b') throw new ApiError(404, 'نشد');
    return page(String(query?.q), Number(query?.page));
  });
  rerender({ q: 'b' });
  await pass(1);
  expect(ids()).toEqual([1, 2]);
  lists.a = [9, 2];
  await act(() => markStale(['/customers']));
  expect(ids()).toEqual([9, 2]);
  expect(result.current).toMatchObject({ isError: true, isPrevious: true });
});

test('a change that is saved while a page loads takes that page away from nobody', async () => {
  const { ids, more } = await open();
  const second = hold();
  await more();
  lists.a = [1, 2, 3, 9, 4, 5, 6];
  await act(() => markStale(['/customers']));
  await second.answer(page('a', 2));
  await pass(1);
  expect(ids()).toEqual([1, 2, 3, 9]);
});

test.each([
  ['one was removed', [2, 3, 4, 5, 6], [2, 3, 4, 5]],
  ['one came first', [0, 1, 2, 3, 4, 5, 6], [0, 1, 2, 3]],
  ['one moved up', [6, 1, 2, 3, 4, 5], [6, 1, 2, 3]],
])('rows that moved on the server neither double nor go: %s', async (_, next, shown) => {
  const { ids, more } = await open();
  lists.a = next;
  await more();
  expect(ids()).toEqual(shown);
});
