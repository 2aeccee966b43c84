import { act } from '@testing-library/react-native';
import { router, Stack } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { AppState } from 'react-native';
import { freshServer, get, hold, pass } from './fakeServer.fixture';
import { KeepFresh } from './KeepFresh';
import { readNewest } from './readNewest';
import { markStale } from './refresh';
import { useApi } from './useApi';
import { useRefetchOnFocus } from './useRefetchOnFocus';

const cameBack = jest.fn();

function Home() {
  useApi('/rep/home').data;
  useRefetchOnFocus(cameBack);
  return null;
}

function Chat() {
  useApi('/chat', {}, { staleTime: 600_000, refetchInterval: 5000 }).data;
  return null;
}

function Visit() {
  useApi('/visits/1').data;
  return null;
}

beforeEach(async () => {
  freshServer();
  cameBack.mockClear();
  const layout = () => (
    <>
      <Stack />
      <KeepFresh />
    </>
  );
  renderRouter({ _layout: layout, index: Home, 'visit/[id]': Visit, chat: Chat });
  await pass(100);
});
afterEach(() => jest.useRealTimers());

const go = async (move: () => void) => {
  act(move);
  await pass(1000);
};

test('a save waits for the screen in view, not for the pages beneath, which follow', async () => {
  await go(() => router.push('/visit/1'));
  get.mockClear();
  const waited = jest.fn();
  const shown = hold();
  const beneath = hold();
  act(() => void markStale(['/']).then(waited));
  await pass(1);
  expect(get.mock.calls.map(([path]) => path)).toEqual(['/visits/1', '/rep/home']);
  expect(waited).not.toHaveBeenCalled();
  await shown.answer({});
  expect(waited).toHaveBeenCalled();
  await beneath.answer({});
});

test('coming back counts from another screen and from another app, the first showing does not', async () => {
  const listeners = jest.spyOn(AppState, 'addEventListener').mock.calls;
  const bring = (state: 'active' | 'background') => {
    for (const [, listener] of listeners) act(() => listener(state));
  };
  expect(cameBack).not.toHaveBeenCalled();
  await go(() => router.push('/visit/1'));
  bring('background');
  bring('active');
  expect(cameBack).not.toHaveBeenCalled();
  await go(() => router.back());
  expect(cameBack).toHaveBeenCalledTimes(1);
  bring('background');
  bring('active');
  expect(cameBack).toHaveBeenCalledTimes(2);
});

test('polls rest while their screen is out of view, and go on when it comes back', async () => {
  const polls = () => get.mock.calls.filter(([path]) => path === '/chat').length;
  await go(() => router.push('/chat'));
  await pass(5000);
  expect(polls()).toBe(2);
  await go(() => router.push('/visit/1'));
  await pass(60_000);
  expect(polls()).toBe(2);
  await go(() => router.back());
  expect(polls()).toBe(3);
  await go(() => router.push('/visit/1'));
  await go(() => router.back()); // the answer is still new
  expect(polls()).toBe(3);
  await pass(5000);
  expect(polls()).toBe(4);
});

test('what was read while the phone’s clock was ahead is old once that is put right', async () => {
  const front = jest.spyOn(AppState, 'addEventListener').mock.calls;
  await go(() => router.push('/chat'));
  get.mockClear();
  jest.setSystemTime(Date.now() - 10 * 3_600_000);
  for (const [, listener] of front) act(() => listener('active'));
  await go(() => router.back());
  expect(get.mock.calls.map(([path]) => path)).toEqual(['/rep/home']);
  await go(() => router.push('/chat'));
  expect(get.mock.calls.map(([path]) => path)).toEqual(['/rep/home', '/chat']);
});

test('a page that was put away with a new answer is read again after hours', async () => {
  const front = jest.spyOn(AppState, 'addEventListener').mock.calls;
  get.mockClear();
  // no timer runs meanwhile
  jest.setSystemTime(Date.now() + 3 * 3_600_000);
  for (const [, listener] of front) act(() => listener('active'));
  expect(get.mock.calls.map(([path]) => path)).toEqual(['/rep/home']);
});

test('a page that was left is read again on coming back, unless nothing has changed since its answer', async () => {
  const reads = () => get.mock.calls.filter(([path]) => path === '/rep/home').length;
  const before = reads();
  await go(() => router.push('/visit/1'));
  await go(() => router.back());
  expect(reads()).toBe(before);
  await go(() => router.push('/visit/1'));
  await pass(20_000);
  expect(reads()).toBe(before);
  await go(() => router.back());
  expect(reads()).toBe(before + 1);
  // what a change names may not be all that it touches
  await go(() => router.push('/visit/1'));
  await markStale(['/visits']);
  await go(() => router.back());
  expect(reads()).toBe(before + 2);
});

test('a page follows changes made elsewhere, also after a look past the cache', async () => {
  await act(() => readNewest('/rep/home'));
  await go(() => router.push('/visit/1'));
  act(() => void markStale(['/other']));
  get.mockClear();
  await go(() => router.back());
  expect(get.mock.calls.map(([path]) => path)).toContain('/rep/home');
});

test('decisions that follow one another wait for one look, and not each for the look of the next', async () => {
  get.mockClear();
  const look = hold();
  const seen = jest.fn();
  act(() => void readNewest('/rep/home').then(seen));
  await pass(500);
  act(() => void readNewest('/rep/home').then(seen));
  await look.answer({ waiting: 40 });
  expect(seen.mock.calls).toEqual([[{ waiting: 40 }], [{ waiting: 40 }]]);
  expect(get).toHaveBeenCalledTimes(1);
});

test('a look that was lost with the line is followed by another, and the save goes out', async () => {
  hold();
  const seen = jest.fn();
  act(() => void readNewest('/rep/home').then(seen));
  await pass(7900);
  expect(seen).not.toHaveBeenCalled();
  await pass(200);
  expect(seen).toHaveBeenCalledTimes(1);
});

test('a save that drops the look for the next decision lets it have the page’s new answer, and frees the line', async () => {
  get.mockClear();
  hold();
  const seen = jest.fn();
  act(() => void readNewest('/rep/home').then(seen));
  await pass(500);
  const page = hold();
  act(() => void markStale(['/rep']));
  await pass(1000);
  expect(get).toHaveBeenCalledTimes(2);
  expect(get.mock.calls[0]?.[3]?.aborted).toBe(true);
  expect(seen).not.toHaveBeenCalled();
  await page.answer({ waiting: 39 });
  expect(seen.mock.calls).toEqual([[{ waiting: 39 }]]);
});

test('nor does it wait long for a page whose new answer was lost with the line', async () => {
  hold();
  const seen = jest.fn();
  act(() => void readNewest('/rep/home').then(seen));
  await pass(500);
  hold();
  act(() => void markStale(['/rep']));
  await pass(7900);
  expect(seen).not.toHaveBeenCalled();
  await pass(200);
  expect(seen).toHaveBeenCalledTimes(1);
});
