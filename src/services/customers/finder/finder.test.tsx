import { act, renderHook } from '@testing-library/react-native';
import type { Role } from '@/core/client';
import { ApiError, api } from '@/core/client';
import { markNet } from '@/core/client/offline';
import { comparePersian } from '@/core/format';
import { cache } from '@/core/reads/cache';
import { type FinderFilters, filterMemory } from './FinderFilters';
import { keptChoices } from './keptChoices';
import { centerOptions } from './placeOptions';
import { useFinder } from './useFinder';

let mockRole: Role = 'rep';
jest.mock('@/services/session', () => ({ useUser: () => ({ id: '7', role: mockRole }) }));

const mine = [{ ctype: 'doctor', id: 5, name: 'امید نور', own: true, city: 'كرج', centers: [12] }] as const;
const all = [
  { ctype: 'doctor', id: 5, name: 'امید نور', sub: 'قلب', city: 'کرج', centers: [12] },
  { ctype: 'center', id: 12, name: 'بیمارستان امید', city: 'تهران' },
  { ctype: 'pharmacy', id: 1, name: 'داروخانه امید', sub: 'داروخانه', city: 'تهران' },
] as const;
const mockLists = { user: '7', mineAt: 1, mine, allAt: 1, all };
jest.mock('@/services/customers/kept/lists', () => ({
  readKeptLists: async () => mockLists,
  onNewLists: () => () => {},
}));

const get = jest.spyOn(api, 'get');
const sent = () => get.mock.calls.filter(([path]) => path !== '/meta').map(([path, query]) => [path, query]);

const finder = (text: string, filters: FinderFilters = {}) =>
  renderHook(({ typed }: { typed: string }) => useFinder(typed, filters), { initialProps: { typed: text } });
const pass = (ms = 300) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  jest.useFakeTimers();
  mockRole = 'rep';
  markNet(true);
  cache.clear();
  get
    .mockReset()
    .mockImplementation(async (path) =>
      path === '/meta' ? {} : { rows: [{ id: 'doctor:1', label: 'یک' }], total: 31 },
    );
});

test('searches once the user stops typing, and only the newest search shows', async () => {
  const { result, rerender } = finder('ع');
  await pass();
  expect(result.current).toMatchObject({ found: undefined, isSearching: false });
  rerender({ typed: 'عل' });
  expect(result.current.isSearching).toBe(true);
  await pass(299);
  rerender({ typed: 'علی' });
  await pass();
  expect(sent()).toEqual([['/customers/find', expect.objectContaining({ q: 'علی', page: 1 })]]);
  expect(result.current).toMatchObject({ isSearching: false, found: { total: 31 } });

  get.mockResolvedValueOnce({ rows: [{ id: 'doctor:1' }, { id: 'doctor:2' }], total: 31 });
  await act(() => result.current.more());
  expect(result.current.found?.rows.map(({ id }) => id)).toEqual(['doctor:1', 'doctor:2']);
});

test('an answer without rows finds nobody', async () => {
  get.mockResolvedValue({ rows: null });
  const { result } = finder('علی');
  await pass();
  expect(result.current.found).toMatchObject({ rows: [], total: 0 });
});

test.each<[string, FinderFilters, ApiError]>([
  ['نور', {}, new ApiError(503, '')],
  ['', { city: 'کرج' }, new ApiError(502, '', { page: 404 })],
])('what the server couldn’t search for is found on the phone, and searched for again', async (...asked) => {
  const [text, filters, failure] = asked;
  const { result } = finder(text, filters);
  get.mockRejectedValueOnce(failure);
  await pass();
  await pass(50);
  expect(result.current.found).toMatchObject({ total: 1, error: expect.any(ApiError) });
  act(() => result.current.retry());
  await pass();
  expect(result.current.found).toMatchObject({ total: 31 });
  expect(result.current.found?.error).toBeUndefined();
});

test('a server without the finder is asked for its plain search', async () => {
  get.mockImplementation(async (path) => {
    if (path === '/customers/find') throw new ApiError(404, '');
    return path === '/search' ? [{ id: 'pharmacy:3', label: 'سه' }] : {};
  });
  const { result } = finder('رازی', { ctype: 'other' });
  await pass();
  expect(sent()[1]).toEqual(['/search', { q: 'رازی', ctype: 'pharmacy' }]);
  expect(result.current.found).toMatchObject({ total: 1 });
});

test.each<[Role, number]>([
  ['rep', 0],
  ['manager', 1],
])('without a connection a %s searches the phone after %d tries', async (role, tries) => {
  mockRole = role;
  markNet(false);
  get.mockRejectedValue(new ApiError(0, ''));
  const { result } = finder('امید');
  await pass();
  await pass(50);
  expect(sent()).toHaveLength(tries);
  expect(result.current.found?.rows).toEqual([
    { id: 'doctor:5', label: 'دکتر امید نور', sub: 'مشتری شما · كرج' },
    { id: 'pharmacy:1', label: 'داروخانه امید', sub: 'داروخانه · تهران' },
    { id: 'center:12', label: 'بیمارستان امید', sub: 'تهران' },
  ]);
});

test('a scope that the next role can not choose counts as everybody', () => {
  filterMemory.keep({ scope: 'mine', city: 'کرج' });
  expect(filterMemory.recall('rep')).toEqual({ scope: 'mine', city: 'کرج' });
  expect(filterMemory.recall('manager')).toEqual({ scope: 'all', city: 'کرج' });
  expect(filterMemory.recall('admin')).toEqual({ scope: 'all', city: 'کرج' });
});

test('the lists on the phone name their cities and centres', async () => {
  expect(await keptChoices(mockLists)).toEqual({
    cities: [
      { name: 'تهران', n: 2 },
      { name: 'كرج', n: 1 },
    ],
    centers: [{ id: 12, name: 'بیمارستان امید', city: 'تهران', kind: 'hospital', n: 1 }],
  });
});

test('thousands of centres come in the same order, and those of the chosen city first', async () => {
  const all = Array.from({ length: 400 }, (_, id) => ({
    ctype: 'center' as const,
    id,
    name: `مرکز ${(id * 37) % 400}`,
    city: id % 2 ? 'كرج' : 'تهران',
  }));
  const choices = await keptChoices({ ...mockLists, mine: [], all });
  expect(choices.centers.map(({ name }) => name)).toEqual(all.map(({ name }) => name).sort(comparePersian));

  const offered = centerOptions(choices, 'کرج');
  expect(offered.map(({ sub }) => sub)).toEqual([...Array(200).fill('كرج'), ...Array(200).fill('تهران')]);
  expect(offered[0]?.label).toBe(choices.centers.find(({ city }) => city === 'كرج')?.name);
});
