import { act, renderHook } from '@testing-library/react-native';
import { freshServer, get, hold, pass } from './fakeServer';
import { markStale } from './refresh';
import { type Page, usePages } from './usePages';

interface Customers extends Page {
  rows: string[];
}

/** Three pages for every search. */
const page = (q: unknown, n: unknown) => ({ page: n, pages: 3, rows: [`${q}${n}`] });

beforeEach(() => {
  freshServer();
  get.mockImplementation(async (_, query) => page(query?.q, query?.page));
});
afterEach(() => jest.useRealTimers());

test('pages are appended, read again together, and stay until another search has answered', async () => {
  const { result, rerender } = renderHook(
    ({ q }: { q: string }) => usePages<Customers>('/customers', { q }),
    {
      initialProps: { q: 'a' },
    },
  );
  const rows = () => result.current.data?.flatMap((one) => one.rows);
  await pass(1);
  expect(rows()).toEqual(['a1']);

  const second = hold();
  act(() => void result.current.loadMore());
  await pass(1);
  expect(result.current).toMatchObject({ isLoadingMore: true, isRefetching: false, hasMore: true });
  await second.answer(page('a', 2));
  expect(rows()).toEqual(['a1', 'a2']);

  const refresh = hold();
  act(() => void markStale(['/customers']));
  await pass(1);
  expect(result.current).toMatchObject({ isLoadingMore: false, isRefetching: true });
  act(() => void result.current.loadMore());
  await refresh.answer(page('new', 1));
  expect(rows()).toEqual(['new1', 'a2', 'a3']);
  expect(result.current.hasMore).toBe(false);

  const search = hold();
  rerender({ q: 'b' });
  await pass(1);
  expect(rows()).toEqual(['new1', 'a2', 'a3']);
  expect(result.current).toMatchObject({ isPrevious: true, isRefetching: false });
  await search.answer(page('b', 1));
  expect(rows()).toEqual(['b1']);
});

test('a further page that fails leaves the loaded ones', async () => {
  const { result } = renderHook(() => usePages<Customers>('/customers', { q: 'a' }));
  await pass(1);
  const second = hold();
  act(() => void result.current.loadMore());
  await second.fail(403);
  expect(result.current).toMatchObject({ isError: true, hasMore: true, data: [page('a', 1)] });
});
