import { AppState, type AppStateStatus } from 'react-native';
import { ApiError } from './ApiError';
import { fileUrl, path, url } from './addresses';
import { againWhenBack } from './again';
import { api } from './api';
import { authHeaders, headersFor, setAuth, setMode } from './auth';
import { clockAhead } from './clockAhead';
import { isUnknownPath } from './failures';
import { isOffline, onReconnect } from './offline';
import { nextSession, sessionNumber } from './sessionNumber';

const REFUSAL = { error: 'حالت مدرپ برای این حساب روشن نیست.' };

const sent = jest.fn<Promise<Response>, [string, RequestInit]>();
const json = (status: number, body: unknown) =>
  new Response(typeof body === 'string' ? body : JSON.stringify(body), {
    status,
    headers: { 'Content-Type': 'application/json; charset=utf-8' },
  });
const answers = (response: Response) => sent.mockResolvedValueOnce(response);
/** No answer, until the request is stopped. */
const silence = (_: string, { signal }: RequestInit) =>
  new Promise<never>((_resolve, reject) => {
    signal?.addEventListener('abort', () => reject(new Error('aborted')));
  });
const failure = (call: Promise<unknown>) =>
  call.then(
    () => Promise.reject(new Error('no failure')),
    (error: ApiError) => error,
  );

const signedOut = jest.fn();
const modeTaken = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  jest.resetAllMocks();
  global.fetch = sent as unknown as typeof fetch;
  setAuth('t1', signedOut);
  setMode('manager', modeTaken);
});
afterEach(() => jest.useRealTimers());

async function reconnect() {
  answers(json(200, {}));
  await api.get('/app-version');
}

describe('what a request carries', () => {
  test('headers follow token, mode and body', async () => {
    const headersOf = async (call: () => Promise<unknown>) => {
      answers(json(200, {}));
      await call();
      const init = sent.mock.lastCall?.[1];
      expect(init?.credentials).toBe('omit');
      return init?.headers;
    };
    const accept = { Accept: 'application/json' };
    const token = { Authorization: 'Bearer t1' };
    const rep = { 'X-Zelvan-As': 'rep' };
    const typed = { 'Content-Type': 'application/json' };

    expect(await headersOf(() => api.get('/me'))).toEqual({ ...accept, ...token });
    expect(await headersOf(() => api.post('/a'))).toEqual({ ...accept, ...token, ...typed });
    expect(sent.mock.lastCall?.[1].body).toBe('{}');
    expect(await headersOf(() => api.as('rep').delete('/a'))).toEqual({ ...accept, ...token, ...rep });
    setMode('rep');
    expect(await headersOf(() => api.get('/me'))).toEqual({ ...accept, ...token, ...rep });
    expect(await headersOf(() => api.as('manager').get('/me'))).toEqual({ ...accept, ...token });
    setAuth(null);
    expect(await headersOf(() => api.get('/me'))).toEqual({ ...accept, ...rep });
    expect(authHeaders()).toEqual({});
  });

  test('addresses', () => {
    const query = { a: null, b: undefined, c: '', d: 0, e: false, f: 'دکتر x' };
    expect(url('/x', query)).toBe('https://zelvan.test/api/v1/x?d=0&e=false&f=%D8%AF%DA%A9%D8%AA%D8%B1%20x');
    expect(url('/x', { a: '' })).toBe('https://zelvan.test/api/v1/x');
    expect(url(path('x', '\ude00'), { q: 'a😀\ud83d' })).toBe(
      'https://zelvan.test/api/v1/x/?q=a%F0%9F%98%80',
    );
    expect(fileUrl('/files/1')).toBe('https://zelvan.test/files/1');
    expect(fileUrl('http-notes/1')).toBe('https://zelvan.test/http-notes/1');
    expect(fileUrl('https://guide.test/1')).toBe('https://guide.test/1');
    expect(path('visits', 7, 'a/b?c#d')).toBe('/visits/7/a%2Fb%3Fc%23d');
    expect(new URL(url(path('visits', '..'))).pathname).toBe('/api/v1/visits/%252E%252E');
  });

  test('the token goes to our own server only', () => {
    expect(headersFor('https://zelvan.test/files/1')).toEqual({ Authorization: 'Bearer t1' });
    for (const address of [
      'https://zelvan.test.evil/1',
      'https://zelvan.test@evil/1',
      'http://zelvan.test/1',
    ]) {
      expect(headersFor(address)).toEqual({});
    }
  });
});

describe('answers', () => {
  test('JSON, a broken body and text', async () => {
    answers(json(200, [1]));
    expect(await api.get('/a')).toEqual([1]);
    for (const nothing of ['{"a":', 'null']) {
      answers(json(200, nothing));
      expect(await api.post('/a')).toEqual({});
    }
    answers(json(200, '{"a":'));
    expect((await failure(api.get('/a'))).status).toBe(500);
    answers(json(200, ''));
    expect(await api.get('/a')).toEqual({});
    answers(new Response('a,b', { headers: { 'Content-Type': 'text/csv' } }));
    expect(await api.get('/a')).toBe('a,b');
  });

  test('the network’s own sign-in page doesn’t set the app’s clock', async () => {
    const headers = { date: new Date(Date.now() + 24 * 3_600_000).toUTCString() };
    answers(new Response('<!doctype html>Sign in to the network', { headers }));
    await failure(api.get('/a'));
    expect(clockAhead()).toBe(0);
    answers(new Response('{}', { headers }));
    await api.get('/a');
    expect(clockAhead()).toBeLessThan(0);
  });

  test.each([
    [json(422, { error: 'نام لازم است.', code: 'field', field: 'name' }), 422, 'field', 'نام لازم است.'],
    [json(404, 'x'), 404, undefined, 'ارتباط با سرور برقرار نشد؛ دوباره تلاش کنید.'],
    [
      new Response('Bad gateway', { status: 502 }),
      502,
      undefined,
      'خطایی در سرور رخ داد؛ چند لحظه بعد دوباره تلاش کنید.',
    ],
    [
      new Response('<!doctype html>Sign in to the network'),
      502,
      undefined,
      'خطایی در سرور رخ داد؛ چند لحظه بعد دوباره تلاش کنید.',
    ],
    // nothing of this user's is gone, and no right has ended
    [
      new Response('<html><h1>404 Not Found</h1></html>', { status: 404 }),
      502,
      undefined,
      'خطایی در سرور رخ داد؛ چند لحظه بعد دوباره تلاش کنید.',
    ],
  ])('a refusal becomes an ApiError', async (response, status, code, message) => {
    answers(response);
    const error = await failure(api.get('/a'));
    expect(error).toBeInstanceOf(ApiError);
    expect(error).toMatchObject({ status, code, message });
  });

  test('a server that lacks a path may say so by a page', async () => {
    for (const [status, isUnknown] of [
      [404, true],
      [403, false],
    ] as const) {
      answers(new Response('<pre>Cannot GET /customers/find</pre>', { status }));
      expect(isUnknownPath(await failure(api.get('/customers/find')))).toBe(isUnknown);
    }
  });

  test('a 401 ends only the session that sent the request', async () => {
    let late: (response: Response) => void = () => {};
    sent.mockReturnValueOnce(new Promise((resolve) => (late = resolve)));
    const old = failure(api.get('/me'));
    setAuth('t2');
    late(json(401, {}));
    expect((await old).status).toBe(401);
    expect(signedOut).not.toHaveBeenCalled();

    answers(json(401, { error: 'رمز' }));
    expect((await failure(api.post('/auth/login'))).message).toBe('رمز');
    expect(signedOut).not.toHaveBeenCalled();

    answers(json(401, {}));
    await failure(api.get('/me'));
    expect(signedOut).toHaveBeenCalledTimes(1);
  });

  test('a refusal of rep mode counts for a request of this session in rep mode', async () => {
    answers(json(403, REFUSAL));
    await failure(api.get('/a'));
    answers(json(403, { error: 'دیگر' }));
    await failure(api.as('rep').get('/a'));
    sent.mockImplementationOnce(async () => {
      setAuth('t2');
      return json(403, REFUSAL);
    });
    await failure(api.as('rep').get('/a'));
    expect(modeTaken).not.toHaveBeenCalled();

    answers(json(403, { error: REFUSAL.error.replace('مدرپ', 'مد‌رپ') }));
    await failure(api.as('rep').get('/a'));
    expect(modeTaken).toHaveBeenCalledTimes(1);
  });
});

describe('no answer', () => {
  const SLOW = 'اتصال اینترنت بسیار کند است؛ دوباره تلاش کنید.';

  test.each([
    ['a read', () => api.get('/a'), 30_000],
    ['a read with its own limit', () => api.get('/a', {}, 8000), 8000],
    ['a change', () => api.post('/a'), 300_000],
  ])('%s ends in time', async (_, call, limit) => {
    sent.mockImplementationOnce(silence);
    const ended = jest.fn();
    const failed = failure(call()).finally(ended);
    await jest.advanceTimersByTimeAsync(limit - 1);
    expect(ended).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(1);
    expect(await failed).toMatchObject({ status: 0, message: SLOW, data: { error: SLOW } });
    expect(isOffline()).toBe(true);
    await reconnect();
  });

  test('an answer that came while the app was put away counts, though the time is up', async () => {
    let handOver: (answer: Response) => void = () => {};
    sent.mockReturnValueOnce(new Promise((resolve) => (handOver = resolve)));
    const read = api.get('/a');
    // the phone's clock went on, the app's timers stood still
    jest.setSystemTime(Date.now() + 120_000);
    await jest.advanceTimersByTimeAsync(30_000);
    handOver(json(200, { a: 1 }));
    expect(await read).toEqual({ a: 1 });
    expect(jest.getTimerCount()).toBe(0);

    sent.mockImplementationOnce(silence);
    const lost = failure(api.get('/a'));
    jest.setSystemTime(Date.now() + 120_000);
    await jest.advanceTimersByTimeAsync(35_000);
    expect((await lost).message).toBe(SLOW);
    await reconnect();
  });

  test('a slow answer beside quick ones is no lost connection', async () => {
    sent.mockImplementationOnce(silence);
    const slow = failure(api.get('/slow'));
    await jest.advanceTimersByTimeAsync(20_000);
    answers(json(200, {}));
    await api.get('/quick');
    await jest.advanceTimersByTimeAsync(10_000);
    expect((await slow).message).toBe(SLOW);
    expect(isOffline()).toBe(false);
  });

  test('what belongs to an earlier session is not sent', async () => {
    const server = api.with({ session: sessionNumber() });
    nextSession();
    expect(await failure(server.post('/visits'))).toMatchObject({ status: 0 });
    expect(sent).not.toHaveBeenCalled();
  });

  test('an answer that is cut off or stops halfway is none', async () => {
    const halfway = json(200, {});
    halfway.text = () => Promise.reject(new Error('cut off'));
    answers(halfway);
    expect((await failure(api.get('/a'))).message).toMatch('به سرور دسترسی نیست');
    expect(isOffline()).toBe(true);
    await reconnect();
  });

  test('a stop by the caller is no lost connection', async () => {
    const control = new AbortController();
    sent.mockImplementationOnce(silence);
    const stopped = failure(api.post('/a', {}, control.signal));
    control.abort();
    expect(await stopped).toMatchObject({ status: 0, message: 'متوقف شد.' });

    expect((await failure(api.get('/a', {}, undefined, control.signal))).message).toBe('متوقف شد.');
    expect(sent).toHaveBeenCalledTimes(1);
    expect(isOffline()).toBe(false);
  });

  test('any answer ends being offline, whatever a listener does', async () => {
    const logged = jest.spyOn(console, 'error').mockImplementation(() => {});
    const back = jest.fn();
    const removals = [
      onReconnect(() => {
        throw new Error('a faulty listener');
      }),
      onReconnect(back),
    ];
    sent.mockRejectedValueOnce(new TypeError('no network'));
    expect((await failure(api.get('/a'))).status).toBe(0);
    answers(json(500, {}));
    expect((await failure(api.get('/a'))).status).toBe(500);
    await reconnect();
    expect(back).toHaveBeenCalledTimes(1);
    expect(logged).toHaveBeenCalledTimes(1);
    for (const remove of removals) remove();
  });
});

describe('a call that was under way while the app was put away', () => {
  let change: (state: AppStateStatus) => void;
  const moveTo = (state: AppStateStatus) => {
    AppState.currentState = state;
    change(state);
  };
  const lost = new ApiError(0, '');

  beforeEach(() => {
    AppState.currentState = 'active';
    jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
      change = listener;
      return { remove: jest.fn() } as never;
    });
  });

  test('is sent once more when the app is back', async () => {
    const call = jest.fn().mockRejectedValueOnce(lost).mockResolvedValueOnce('done');
    const result = againWhenBack(call);
    moveTo('background');
    await jest.advanceTimersByTimeAsync(60_000);
    expect(call).toHaveBeenCalledTimes(1);
    moveTo('active');
    expect(await result).toBe('done');
  });

  test('is not sent again when the app stayed in front, or for the next user', async () => {
    const call = jest.fn().mockRejectedValue(lost);
    await expect(againWhenBack(call)).rejects.toBe(lost);

    const result = failure(againWhenBack(call));
    moveTo('background');
    await jest.advanceTimersByTimeAsync(0);
    nextSession();
    moveTo('active');
    expect(await result).toBe(lost);
    expect(call).toHaveBeenCalledTimes(2);
  });
});
