import { act, renderHook } from '@testing-library/react-native';
import { ApiError, nextSession } from '@/core/client';
import { markNet } from '@/core/client/offline';
import { clearReads } from './clearReads';
import { freshServer, get, hold, pass } from './fakeServer.fixture';
import { refreshShown } from './refresh';
import { type ActionOptions, useAction } from './useAction';
import { useApi } from './useApi';
import { useMe } from './useMe';

beforeEach(freshServer);
afterEach(() => jest.useRealTimers());

/** A change that the test lets end. */
function work() {
  const ends: Record<string, { done: (reply: string) => void; fail: (error: unknown) => void }> = {};
  const change = jest.fn((input: string) => {
    return new Promise<string>((done, fail) => {
      ends[input] = { done, fail };
    });
  });
  const end = async (input: string, error?: unknown) => {
    if (error) ends[input]?.fail(error);
    else ends[input]?.done(`${input} saved`);
    await pass(1);
  };
  return { change, end };
}

function open(options: ActionOptions<string, string>) {
  const { change, end } = work();
  return { change, end, ...renderHook(() => useAction(change, options)) };
}

test('what is on screen is read again before the handlers run, also when the row has gone', async () => {
  const told: string[] = [];
  const { result, unmount, end } = open({
    invalidate: ['/visits'],
    onSuccess: (reply) => told.push(`hook: ${reply}`),
  });
  renderHook(() => useApi('/visits/1').data);
  await pass(1);
  act(() => result.current.mutate('a', { onSuccess: (_, input) => told.push(`call: ${input}`) }));
  expect(result.current).toMatchObject({ isPending: true, variables: 'a' });

  const refresh = hold();
  await end('a');
  expect(result.current.isPending).toBe(true);
  unmount();
  expect(told).toEqual([]);
  await refresh.answer({});
  expect(told).toEqual(['hook: a saved', 'call: a']);
});

test.each([{}, { untilRead: true }])(
  'who changes nothing after all waits for no screen, though that is read again: %j',
  async (options) => {
    const { result } = renderHook(() => useAction(async () => null, { ...options, invalidate: ['/visits'] }));
    renderHook(() => useApi('/visits/1').data);
    await pass(1);
    hold();
    act(() => result.current.mutate());
    await pass(1);
    expect(result.current.isPending).toBe(false);
    expect(get).toHaveBeenCalledTimes(2);
  },
);

test('a form waits no longer than others for what all pages share', async () => {
  const { result, end } = open({ isForm: true, invalidate: ['/visits', '/me'] });
  renderHook(() => useApi('/visits/1').data);
  renderHook(() => useMe().data);
  await pass(1);
  act(() => result.current.mutate('a'));
  get.mockImplementation((path) => (path === '/me' ? new Promise(() => {}) : Promise.resolve({})));
  await end('a');
  await pass(5100);
  expect(result.current.isPending).toBe(false);
});

test.each([
  [5000, {}],
  [20_000, { isForm: true }],
])('word of a change waits %d ms at most for a screen that is slow to read', async (most, options) => {
  const onSuccess = jest.fn();
  const { result, end } = open({ ...options, invalidate: ['/visits'], onSuccess });
  renderHook(() => useApi('/visits/1').data);
  await pass(1);
  act(() => result.current.mutate('a'));
  hold();
  await end('a');
  await pass(most - 100);
  expect(onSuccess).not.toHaveBeenCalled();
  await pass(200);
  expect(onSuccess).toHaveBeenCalled();
});

test('each change tells of its own failure; the state follows the one that still runs', async () => {
  const { result, end } = open({});
  const onError = jest.fn();
  act(() => result.current.mutate('a', { onError }));
  act(() => result.current.mutate('b', { onError }));
  expect(result.current.variables).toBe('b');
  await end('b', new ApiError(409, 'دیر شد'));
  expect(onError).toHaveBeenCalledWith(expect.objectContaining({ status: 409 }), 'b', false);
  expect(result.current).toMatchObject({ isPending: true, variables: 'a' });
  await end('a');
  expect(result.current).toMatchObject({ isPending: false, isError: false, data: 'a saved' });
});

test('changes of one queue go out one after another, and never under another account', async () => {
  const first = open({ queue: 'rules' });
  const second = open({ queue: 'rules' });
  const onError = jest.fn();
  act(() => {
    first.result.current.mutate('a');
    second.result.current.mutate('b');
    second.result.current.mutate('c', { onError });
  });
  await pass(1);
  expect(second.change).not.toHaveBeenCalled();
  await first.end('a', new ApiError(500, 'نشد'));
  expect(second.change).toHaveBeenCalledWith('b');
  nextSession();
  await second.end('b');
  expect(second.change).toHaveBeenCalledTimes(1);
  expect(onError).not.toHaveBeenCalled();
});

test('a change that outlasts its session tells nobody but who waits for it', async () => {
  const told = jest.fn();
  const { result, end } = open({ onSuccess: told });
  let waited: Promise<string> | undefined;
  act(() => {
    result.current.mutate('a', { onSuccess: told });
    result.current.mutate('b', { onError: told });
    waited = result.current.mutateAsync('c');
  });
  nextSession();
  await end('a');
  await end('b', new ApiError(401, 'نشد'));
  await end('c');
  expect(await waited).toBe('c saved');
  expect(told).not.toHaveBeenCalled();
});

test.each([
  [0, 2, true],
  [408, 2, true],
  [502, 2, true],
  [409, 2, false],
  [422, 1, false],
])(
  'after status %i the read was sent %i times; it may be made all the same: %s',
  async (status, times, may) => {
    const { result, end } = open({ invalidate: ['/visits'], refreshWhenUnsure: true });
    renderHook(() => useApi('/visits/1').data);
    await pass(1);
    const onError = jest.fn();
    act(() => result.current.mutate('a', { onError }));
    await end('a', new ApiError(status, 'نشد'));
    expect(onError).toHaveBeenCalledWith(expect.objectContaining({ status }), 'a', may);
    expect(get).toHaveBeenCalledTimes(times);
    expect(result.current).toMatchObject({ isPending: false, isError: true });
  },
);

describe('a change that waits until its screen shows what became of it', () => {
  const begin = async () => {
    const told: string[] = [];
    const action = open({ invalidate: ['/plans'], untilRead: true, onSuccess: (reply) => told.push(reply) });
    const list = renderHook(() => useApi('/plans').data);
    await pass(1);
    act(() => action.result.current.mutate('a', { onError: () => told.push('failed') }));
    return { ...action, told, list };
  };

  test('tells at once, and is under way until a reading succeeds', async () => {
    const { result, end, told } = await begin();
    act(() => result.current.mutate('b'));
    const read = hold();
    await end('a');
    expect(told).toEqual(['a saved']);
    await pass(60_000);
    expect(result.current.pending).toEqual(['a', 'b']);
    await read.fail(500);
    await pass(20_000);
    expect(result.current).toMatchObject({ pending: ['b'], isPending: true });
  });

  test.each([
    [0, true],
    [409, true],
    [422, false],
  ])('after status %i it is still under way: %s', async (status, isPending) => {
    const { result, end, told } = await begin();
    const read = hold();
    await end('a', new ApiError(status, 'نشد'));
    expect(told).toEqual(['failed']);
    expect(result.current).toMatchObject({ isPending, isError: true });
    await read.answer({});
    expect(result.current.isPending).toBe(false);
  });

  test('without a connection it goes on until that is back', async () => {
    const { result, end } = await begin();
    get.mockImplementation(async () => {
      markNet(false);
      throw new ApiError(0, 'نشد');
    });
    await end('a', new ApiError(0, 'نشد'));
    await pass(60_000);
    expect(result.current.isPending).toBe(true);
    get.mockResolvedValue({});
    markNet(true);
    act(() => void refreshShown());
    await pass(1);
    expect(result.current.isPending).toBe(false);
  });

  test('what was tried without a connection has hardly left the phone: it can be tried again', async () => {
    const { result, end } = await begin();
    await end('a');
    markNet(false);
    act(() => result.current.mutate('b'));
    await end('b', new ApiError(0, 'نشد', { cause: 'unreachable' }));
    expect(result.current.isPending).toBe(false);
  });

  test.each([
    ['nobody shows the list any more', (list: { unmount: () => void }) => list.unmount()],
    ['the session ends', () => clearReads()],
  ])('it ends when %s', async (_, step) => {
    const { result, end, list } = await begin();
    hold();
    await end('a');
    expect(result.current.isPending).toBe(true);
    act(() => step(list));
    await pass(1);
    expect(result.current.isPending).toBe(false);
  });

  test('a list that is taken away is an answer as well', async () => {
    const { result, end } = await begin();
    const read = hold();
    await end('a');
    await read.fail(403);
    expect(result.current.isPending).toBe(false);
  });
});
