import type { Account } from '@/core/client';

jest.mock('@/core/reads', () => ({ clearReads: jest.fn() }));
let mockKeepsTyping = false;
jest.mock('@/core/navigation', () => ({
  leaveAll: (step: () => void) => {
    if (!mockKeepsTyping) step();
  },
}));
const mockStored = new Map<string, string>();
/** How many more writes the phone manages before the app is killed. */
let mockWritesLeft: number;
const mockWrite = (change: () => void) => {
  mockWritesLeft -= 1;
  if (mockWritesLeft >= 0) change();
};
/** How many times the phone will fail to read. */
let mockBadReads = 0;
jest.mock('@/platform/secure-store', () => ({
  secureStore: {
    async getItemAsync(item: string) {
      mockBadReads -= 1;
      if (mockBadReads >= 0) throw new Error('the key store is busy');
      return mockStored.get(item) ?? null;
    },
    setItemAsync: async (item: string, value: string) => mockWrite(() => mockStored.set(item, value)),
    deleteItemAsync: async (item: string) => mockWrite(() => mockStored.delete(item)),
  },
}));

const field: Account = { id: '7', name: 'مینا راد', role: 'manager', field_work: true };
const rep: Account = { id: '9', name: 'رضا کاظمی', role: 'rep' };
const REFUSED = { error: 'حالت مدرپ برای این حساب روشن نیست.' };

type Answer = [status: number, body: unknown];
/** What the server answers, by path; a path that is missing is never answered, one with null can't be reached. */
let server: Record<string, Answer | Promise<Answer> | null>;
let sent: string[];

/** The app as it starts, with what the phone has stored. */
function launch(stored: { token?: string; user?: unknown; mode?: string } = {}) {
  mockStored.clear();
  if (stored.token) mockStored.set('kivos.token', stored.token);
  if (stored.user) mockStored.set('kivos.user', JSON.stringify(stored.user));
  if (stored.mode) mockStored.set('zelvan.mode', stored.mode);
  jest.resetModules();
  const session: typeof import('./session') = require('./session');
  const { current }: typeof import('./store') = require('./store');
  const { api }: typeof import('@/core/client') = require('@/core/client');
  const cleared = jest.fn();
  const prepare = jest.fn(async (_: Account) => {});
  session.startSession({ prepare, onCleared: cleared });
  return { ...session, current, api, cleared, prepare };
}

const tick = () => jest.advanceTimersByTimeAsync(0);

beforeEach(() => {
  jest.useFakeTimers();
  mockWritesLeft = Number.POSITIVE_INFINITY;
  mockBadReads = 0;
  server = {};
  sent = [];
  global.fetch = jest.fn(async (address: string, { method, signal }: RequestInit) => {
    const path = address.split('/api/v1')[1] ?? '';
    sent.push(`${method} ${path}`);
    const answer =
      path in server
        ? await server[path]
        : await new Promise<null>((done) => {
            signal?.addEventListener('abort', () => done(null));
          });
    if (!answer) throw new TypeError('Network request failed');
    return new Response(JSON.stringify(answer[1]), {
      status: answer[0],
      headers: { 'content-type': 'application/json' },
    });
  }) as never;
});
afterEach(() => jest.useRealTimers());

describe('at start', () => {
  test('with nothing stored nobody is signed in, and nothing is sent', async () => {
    const { current } = launch();
    await tick();
    expect(current()).toMatchObject({ ready: true, user: null });
    expect(sent).toEqual([]);
  });

  test('a stored user is signed in at once, in the stored mode, also without a connection', async () => {
    server['/me'] = null;
    const { current } = launch({ token: 't1', user: field, mode: 'rep' });
    await tick();
    const user = { ...field, role: 'rep', real_role: 'manager' };
    expect(current()).toMatchObject({ ready: true, mode: 'rep', account: field, user, destination: null });
  });

  test('a key store that fails once signs nobody out', async () => {
    server['/me'] = null;
    mockBadReads = 1;
    const { current } = launch({ token: 't1', user: rep });
    await jest.advanceTimersByTimeAsync(100);
    expect(current()).toMatchObject({ ready: true, user: rep });
  });

  test.each([
    ['none', undefined],
    ['without an id', { ...rep, id: '' }],
    ['in a role that the app has no area for', { ...rep, role: 'doctor' }],
  ])('with a token and a stored user %s it waits for the server', async (_, user) => {
    let answer: (answer: Answer) => void = () => {};
    server['/me'] = new Promise((resolve) => {
      answer = resolve;
    });
    const { current } = launch({ token: 't1', user });
    await tick();
    expect(current().ready).toBe(false);
    answer([200, { user: { ...rep, id: 9 } }]);
    await tick();
    expect(current()).toMatchObject({ ready: true, user: rep });
    expect(JSON.parse(mockStored.get('kivos.user') ?? '')).toEqual(rep);
  });

  test('an account that lost field work leaves rep mode', async () => {
    server['/me'] = [200, { user: { ...field, field_work: false } }];
    const { current } = launch({ token: 't1', user: field, mode: 'rep' });
    await tick();
    expect(current()).toMatchObject({
      mode: 'manager',
      fellBack: 0,
      destination: { href: '/', afresh: true },
    });
    expect(mockStored.has('zelvan.mode')).toBe(false);
  });

  test('another account than the stored one begins a session of its own', async () => {
    server['/me'] = [200, { user: rep }];
    const { current } = launch({ token: 't1', user: field, mode: 'rep' });
    const { sessionNumber }: typeof import('@/core/client') = require('@/core/client');
    const before = sessionNumber();
    await tick();
    expect(sessionNumber()).toBeGreaterThan(before);
    expect(current()).toMatchObject({ user: rep, destination: { href: '/', afresh: true } });
    expect(JSON.parse(mockStored.get('kivos.user') ?? '')).toEqual(rep);
    expect(mockStored.has('zelvan.mode')).toBe(false);
  });

  test('an account that is as before stays the same object', async () => {
    let answer: (answer: Answer) => void = () => {};
    server['/me'] = new Promise((resolve) => {
      answer = resolve;
    });
    const { current } = launch({ token: 't1', user: rep });
    await tick();
    const { user } = current();
    answer([200, { user: rep }]);
    await tick();
    expect(current().user).toBe(user);
  });
});

describe('signing in', () => {
  test('starts in manager mode', async () => {
    server['/auth/login'] = [200, { token: 't2', user: { ...field, role: 'rep', real_role: 'manager' } }];
    const { current, login } = launch();
    mockStored.set('zelvan.mode', 'rep');
    await tick();
    await expect(login('mina', 'secret')).resolves.toEqual(field);
    expect(current()).toMatchObject({ user: field, mode: 'manager' });
    expect([...mockStored]).toEqual([
      ['kivos.user', JSON.stringify(field)],
      ['kivos.token', 't2'],
    ]);
  });

  test('killed in any step, no token stands beside another account', async () => {
    server['/auth/login'] = [200, { token: 't2', user: rep }];
    for (let writes = 0; writes <= 5; writes++) {
      const { login } = launch();
      await tick();
      mockStored.set('kivos.token', 't1').set('kivos.user', JSON.stringify(field));
      mockWritesLeft = writes;
      await login('reza', 'secret');
      const owner = { t1: field, t2: rep }[mockStored.get('kivos.token') ?? ''];
      if (owner) expect(mockStored.get('kivos.user')).toBe(JSON.stringify(owner));
    }
  });

  test('waits for a slow answer', async () => {
    const slow = new Promise((done) => setTimeout(done, 60_000));
    server['/auth/login'] = slow.then(() => [200, { token: 't2', user: rep }]);
    const { current, login } = launch();
    const signedIn = expect(login('reza', 'secret')).resolves.toEqual(rep);
    await jest.advanceTimersByTimeAsync(60_000);
    await signedIn;
    expect(current().user).toEqual(rep);
  });

  test('what is kept on the phone is read before the screens open', async () => {
    server['/auth/login'] = [200, { token: 't2', user: rep }];
    const { current, login, prepare } = launch();
    await tick();
    let read = () => {};
    prepare.mockReturnValue(new Promise((done) => (read = done)));
    const signedIn = login('reza', 'secret');
    await tick();
    expect(prepare).toHaveBeenCalledWith(rep);
    expect(current().user).toBeNull();
    read();
    await signedIn;
    expect(current().user).toEqual(rep);
  });

  test.each([
    ['wrong password', [401, { error: 'رمز درست نیست.' }], 'رمز درست نیست.'],
    ['an answer without a token', [200, { user: rep }], 'ارتباط با سرور برقرار نشد؛ دوباره تلاش کنید.'],
    ['an answer without a user', [200, { token: 't2' }], 'ارتباط با سرور برقرار نشد؛ دوباره تلاش کنید.'],
  ] as const)('%s changes nothing', async (_, answer, message) => {
    server['/auth/login'] = [...answer];
    const { current, login } = launch();
    await tick();
    await expect(login('mina', 'secret')).rejects.toThrow(message);
    expect(current().user).toBeNull();
    expect(mockStored.size).toBe(0);
  });
});

describe('the end of a session', () => {
  test('a revoked token ends it, and what is stored goes', async () => {
    server['/me'] = [200, { user: field }];
    server['/visits'] = [401, {}];
    const { current, api, cleared } = launch({ token: 't1', user: field, mode: 'rep' });
    await tick();
    await expect(api.get('/visits')).rejects.toMatchObject({ status: 401 });
    await tick();
    expect(current()).toMatchObject({ ready: true, user: null, mode: 'manager' });
    expect(mockStored.size).toBe(0);
    expect(cleared).toHaveBeenCalledTimes(1);
  });

  test('a sign-out waits for no server, and removes the token first', async () => {
    const { current, logout } = launch({ token: 't1', user: rep });
    await tick();
    mockWritesLeft = 1;
    const done = logout();
    expect(current().user).toBeNull();
    await done;
    expect(sent).toContain('POST /auth/logout');
    expect(mockStored.has('kivos.token')).toBe(false);
  });

  test('nothing late touches the next session', async () => {
    const late: ((answer: Answer) => void)[] = [];
    const later = () => new Promise<Answer>((resolve) => late.push(resolve));
    server = {
      '/me': later(),
      '/visits': later(),
      '/plans': [401, {}],
      '/auth/login': [200, { token: 't2', user: rep }],
    };
    const { current, api, login, logout } = launch({ token: 't1', user: field });
    await tick();
    api.get('/visits').catch(() => {});
    const signingOut = logout(); // never answered
    await api.get('/plans').catch(() => {});
    await tick();
    await login('reza', 'secret');

    late[0]?.([200, { user: field }]);
    late[1]?.([401, {}]);
    await jest.advanceTimersByTimeAsync(31_000);
    await signingOut;
    expect(current().user).toEqual(rep);
    expect([...mockStored]).toEqual([
      ['kivos.user', JSON.stringify(rep)],
      ['kivos.token', 't2'],
    ]);
  });
});

describe('rep mode', () => {
  const start = async (user = field, mode?: string) => {
    server['/me'] = [200, { user }];
    const app = launch({ token: 't1', user, mode });
    await tick();
    return app;
  };

  test('is for a manager with field work only', async () => {
    for (const user of [rep, { ...field, field_work: false }, { ...field, role: 'admin' as const }]) {
      const { current, switchMode } = await start(user);
      switchMode('rep');
      expect(current()).toMatchObject({ mode: 'manager', destination: null });
    }
  });

  test('is stored, and opens the start page or the address asked for', async () => {
    const { current, switchMode } = await start();
    switchMode('rep');
    expect(current()).toMatchObject({ mode: 'rep', destination: { href: '/', afresh: true } });
    await tick();
    expect(mockStored.get('zelvan.mode')).toBe('rep');
    switchMode('rep', '/visits');
    expect(current().destination).toEqual({ href: '/visits', afresh: false });
    switchMode('manager', '/admin/reps');
    expect(current()).toMatchObject({ mode: 'manager', destination: { href: '/admin/reps', afresh: true } });
    await tick();
    expect(mockStored.has('zelvan.mode')).toBe(false);
  });

  test('does not begin over a form that the user goes on with', async () => {
    const { current, openLink } = await start();
    mockKeepsTyping = true;
    openLink('/?as=rep');
    mockKeepsTyping = false;
    expect(current()).toMatchObject({ mode: 'manager', destination: null });
  });

  test('many refusals at once count as one, and what is chosen after them holds', async () => {
    const { current, api, switchMode } = await start(field, 'rep');
    server['/visits'] = [403, REFUSED];
    const read = () => api.get('/visits').catch(() => {});
    await Promise.all([read(), read(), read()]);
    expect(current()).toMatchObject({
      mode: 'manager',
      fellBack: 1,
      destination: { href: '/', afresh: true },
    });

    switchMode('rep');
    await tick(); // the account was read again meanwhile, and may still work as a rep
    expect(current()).toMatchObject({ mode: 'rep', fellBack: 1 });
    await read();
    expect(current().fellBack).toBe(2);
  });

  test('a refusal of an entry that goes out late changes nothing in manager mode', async () => {
    const { current, api } = await start();
    server['/visits'] = [403, REFUSED];
    await api
      .as('rep')
      .post('/visits')
      .catch(() => {});
    expect(current()).toMatchObject({ mode: 'manager', fellBack: 0, destination: null });
  });
});

test.each([
  ['/visits?rep=3', 'manager', { href: '/visits?rep=3', afresh: false }],
  ['/?as=rep', 'rep', { href: '/rep', afresh: true }],
  ['?as=rep', 'rep', { href: '/rep', afresh: true }],
  ['/admin', 'manager', { href: '/admin', afresh: false }],
  ['//elsewhere.example', 'manager', null],
  ['https://elsewhere.example', 'manager', null],
  ['visits', 'manager', null],
])('the link %s', async (link, mode, destination) => {
  server['/me'] = [200, { user: field }];
  const { current, openLink } = launch({ token: 't1', user: field });
  await tick();
  openLink(link);
  expect(current()).toMatchObject({ mode, destination });
});
