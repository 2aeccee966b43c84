import * as fs from 'node:fs';
import { textStore } from '@/core/files';
import { outbox } from '@/core/outbox';
import { phone } from '@/platform/files/diskPhone';
import { initialState, reducer, type VisitFormAction, type VisitFormState } from '@/visits/state';
import { draftsIn } from './book';
import { dropFile, keepFile, keptFile } from './keptFiles';
import type { DraftEntry } from './types';
import { waitingIn } from './visitOutbox';

jest.mock('expo-file-system', () => jest.requireActual('@/platform/files/diskPhone').fileSystem);
jest.mock('expo-file-system/legacy', () => jest.requireActual('@/platform/files/diskPhone').legacy);
jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));

const ME = '7';
const HOUR = 3_600_000;
const told = { sent: jest.fn(), refused: jest.fn() };

const isKilled = () => phone.steps >= phone.killedIn;

/** A server that takes files and visits as long as the app runs. */
const server = {
  files: new Map<number, string>(),
  visits: new Map<string, { attachments: number[]; as: string | null }>(),
  refuses: (_path: string, _body: string): [status: number, answer: object] | null => null,
  posts: [] as string[],
};

async function answer(address: string, init: RequestInit): Promise<unknown> {
  const path = address.split('/api/v1')[1] ?? '';
  if (init.method !== 'POST') return {};
  const body = JSON.parse(String(init.body));
  if (path.startsWith('/uploads')) {
    const id = server.files.size + 1;
    server.files.set(id, body.name);
    return { id, ...body, url: `/uploads/${id}`, size: 1 };
  }
  server.posts.push(body.customer);
  const as = new Headers(init.headers).get('X-Zelvan-As');
  const known = server.visits.has(body.client_id);
  if (!known) server.visits.set(body.client_id, { attachments: body.attachments, as });
  return { id: server.visits.size, message: 'ثبت شد', duplicate: known };
}

beforeEach(() => {
  phone.begin();
  server.files.clear();
  server.visits.clear();
  server.posts = [];
  server.refuses = () => null;
  told.sent.mockClear();
  told.refused.mockClear();
  global.fetch = jest.fn(async (address: string, init: RequestInit) => {
    // nothing reaches the server from an app that was killed; a refusal ends its tries at once
    const refusal: ReturnType<typeof server.refuses> = isKilled()
      ? [410, { error: '' }]
      : server.refuses(address, String(init.body));
    const [status, data] = refusal ?? [200, await answer(address, init)];
    return new Response(JSON.stringify(data), { status, headers: { 'content-type': 'application/json' } });
  }) as never;
});
afterEach(() => fs.rmSync(phone.root, { recursive: true }));

/** The app as it starts, with what lies on the phone. */
async function launch() {
  phone.switchOn();
  const book = draftsIn(textStore('visit-draft-'), dropFile);
  await book.ready(ME);
  const { run } = outbox(waitingIn(book));
  return { book, send: () => run(ME, told, true) };
}

const record = { type: 'visit', version: 1, values: {} };
const visit = (
  customer: string,
  recordedAt = '2026-05-02T10:00:00',
  ...more: VisitFormAction[]
): VisitFormState => ({
  ...more.reduce(reducer, { ...initialState(), customer: { id: customer, label: customer } }),
  offline: { recordedAt, where: null, placeId: null, fixAt: null, reason: '', record },
});
const clip = (key: string): VisitFormAction[] => [
  { type: 'uploadStart', key, kind: 'voice', name: `${key}.m4a`, mime: 'audio/mp4' },
  { type: 'uploadWaiting', key, mime: 'audio/mp4' },
];

async function recorded(key: string) {
  const uri = `${phone.root}/cache/${key}`;
  fs.writeFileSync(uri, 'speech');
  await keepFile(key, { uri, name: `${key}.m4a`, mime: 'audio/mp4' });
}

/** Each recording is on the phone, or on the server with its id in the visit. */
async function isWhole({ s }: DraftEntry) {
  const found = await Promise.all(
    s.clips.map(async ({ key, id, name }) => (id ? server.files.has(id) : !!(await keptFile(key, { name })))),
  );
  return s.clips.length === 2 && found.every(Boolean);
}

test('killed after any write of queueing, uploading and sending, the visit is whole and arrives once', async () => {
  for (let step = 1; ; step++) {
    server.files.clear();
    server.visits.clear();
    const first = await launch();
    const s = visit('doctor:17', undefined, ...clip('u1'), ...clip('u2'));
    await recorded('u1');
    await recorded('u2');
    await first.book.saveDraft(ME, 'd1', s);
    phone.switchOn(step);
    await first.book.queueDraft(ME, 'd1', s, 'manager');
    await first.send();
    const wasKilled = isKilled();

    const next = await launch();
    const [entry] = next.book.entries(ME);
    if (entry) expect(await isWhole(entry)).toBe(true);
    else expect(server.visits.size).toBe(1);
    if (entry?.state === 'draft') await next.book.queueDraft(ME, 'd1', entry.s, 'manager');
    await next.send();
    expect([...server.visits.values()]).toEqual([
      { attachments: [expect.any(Number), expect.any(Number)], as: null },
    ]);
    expect(next.book.entries(ME)).toEqual([]);
    if (!wasKilled) break;
  }
});

test('killed while it is deleted, a visit is whole or gone', async () => {
  for (let step = 1; ; step++) {
    const first = await launch();
    await recorded('u1');
    await recorded('u2');
    const s = visit('doctor:17', undefined, ...clip('u1'), ...clip('u2'));
    await first.book.queueDraft(ME, 'd1', s, 'manager');
    phone.switchOn(step);
    await first.book.removeDraft(ME, 'd1');
    const wasKilled = isKilled();
    const [entry] = (await launch()).book.entries(ME);
    if (entry) expect(await isWhole(entry)).toBe(true);
    if (!wasKilled) break;
  }
  expect(fs.readdirSync(`${phone.root}/documents/visit-files`)).toEqual([]);
});

test('the earliest recording goes first, a refused one lets the next through, each in its own mode', async () => {
  const { book, send } = await launch();
  await book.queueDraft(ME, 'b', visit('doctor:2', '2026-05-02T09:10:00'), 'manager');
  await book.queueDraft(ME, 'a', visit('doctor:1', '2026-05-02T08:05:00'), 'rep');
  await book.queueDraft(ME, 'c', visit('doctor:3', '2026-05-02T09:30:00'), 'manager');
  server.refuses = (_, body) =>
    body.includes('doctor:2') ? [422, { error: 'تکراری', code: 'twice' }] : null;
  await send();
  expect(server.posts).toEqual(['doctor:1', 'doctor:3']);
  expect([...server.visits.values()].map(({ as }) => as)).toEqual(['rep', null]);
  expect(book.entries(ME)).toMatchObject([{ id: 'b', state: 'refused', error: 'تکراری', code: 'twice' }]);
});

test.each([
  ['the server fails', 503, {}],
  ['a gateway answers', 200, {}],
])('the visit waits when %s', async (_, status, reply) => {
  const { book, send } = await launch();
  await book.queueDraft(ME, 'a', visit('doctor:1'), 'manager');
  server.refuses = () => [status, reply];
  await send();
  expect(book.entries(ME)).toMatchObject([{ state: 'queued' }]);
});

test('a reason that is given while the visit is on its way goes after it', async () => {
  const { book, send } = await launch();
  await book.queueDraft(ME, 'a', visit('doctor:1'), 'manager');
  server.refuses = (path, body) => {
    if (!path.endsWith('/records') || body.includes('راه بسته بود')) return null;
    void book.giveReason(ME, 'a', 'راه بسته بود');
    return [422, { error: 'دیر است', code: 'reason_late' }];
  };
  await send();
  expect([server.visits.size, book.entries(ME)]).toEqual([1, []]);
  expect(told.refused).not.toHaveBeenCalled();
});

test('a visit whose recording is gone is refused, and keeps what was uploaded', async () => {
  const { book, send } = await launch();
  await recorded('u1');
  await book.queueDraft(ME, 'a', visit('doctor:1', undefined, ...clip('u1'), ...clip('u2')), 'manager');
  await send();
  expect(server.posts).toEqual([]);
  const [entry] = book.entries(ME);
  expect(entry).toMatchObject({ state: 'refused', error: expect.stringContaining('«u2.m4a»') });
  expect(entry?.s.clips).toMatchObject([{ id: 1, status: 'ready' }, { status: 'waiting' }]);
});

test('a visit where nobody was there sends no files, and isn’t stopped by a lost one', async () => {
  const { book, send } = await launch();
  const absent: VisitFormAction = { type: 'set', patch: { absent: true } };
  await book.queueDraft(ME, 'a', visit('doctor:1', undefined, ...clip('u1'), absent), 'manager');
  await send();
  expect([...server.visits.values()]).toEqual([{ attachments: [], as: null }]);
});

describe('the book', () => {
  const put = (content: unknown) => {
    fs.mkdirSync(`${phone.root}/documents`, { recursive: true });
    const text = typeof content === 'string' ? content : JSON.stringify(content);
    fs.writeFileSync(`${phone.root}/documents/visit-draft-7.json`, text);
  };
  const draft = (id: string, hours: number, more: Partial<DraftEntry> = {}): DraftEntry => ({
    id,
    at: Date.now() - hours * HOUR,
    state: 'draft',
    s: reducer(initialState(), { type: 'customer', customer: { id: 'doctor:1', label: '' } }),
    ...more,
  });

  test('forgets old drafts with their recordings, and nothing that was recorded', async () => {
    await recorded('u1');
    const old = draft('old', 12.1);
    put({
      v: 2,
      current: 'old',
      entries: [
        { ...old, s: clip('u1').reduce(reducer, old.s) },
        draft('waited', 99, { s: visit('doctor:1') }),
        draft('queued', 99, { state: 'sending' }),
        draft('new', 1),
      ],
    });
    const { book } = await launch();
    expect(book.entries(ME).map(({ id, state }) => `${id} ${state}`)).toEqual([
      'waited draft',
      'queued queued',
      'new draft',
    ]);
    expect(book.openDraft(ME)).toBeNull();
    await new Promise((done) => setTimeout(done, 50));
    expect(await keptFile('u1', { name: '' })).toBeNull();
  });

  test.each(['{"v":2,"entries":[{"id"', '{"v":3,"entries":[]}', '[]'])(
    'never writes over %s',
    async (text) => {
      put(text);
      const { book } = await launch();
      await book.saveDraft(ME, 'd1', draft('d1', 0).s);
      const names = fs.readdirSync(`${phone.root}/documents`);
      const texts = names.map((name) => fs.readFileSync(`${phone.root}/documents/${name}`, 'utf8'));
      expect(texts).toContain(text);
      expect(names).toHaveLength(2);
    },
  );

  test('reads the visit of an older app: one reaction for all products', async () => {
    const s = {
      customer: { id: 'doctor:1', label: '' },
      products: ['الف', 'ب'],
      reaction: 'مثبت',
      clips: [],
      atts: [],
    };
    put({ v: 1, at: Date.now(), s });
    const { book } = await launch();
    expect(book.openDraft(ME)?.s).toMatchObject({ reactions: { الف: 'مثبت', ب: 'مثبت' }, seq: 0 });
  });

  test('opens a draft as it was: ended at its last save, its cut-off uploads waiting', async () => {
    const at = new Date('2026-05-02T00:10:00').getTime();
    jest.useFakeTimers({
      now: at + HOUR,
      doNotFake: ['setTimeout', 'setImmediate', 'nextTick', 'queueMicrotask'],
    });
    const start = (key: string, mime?: string): VisitFormAction => ({
      type: 'uploadStart',
      key,
      kind: 'voice',
      name: key,
      mime,
    });
    const s = [start('a', 'audio/mp4'), start('b'), start('c')].reduce(reducer, draft('d', 0).s);
    put({ v: 2, current: 'd', entries: [draft('d', 0, { at, s })] });
    const opened = (await launch()).book.openDraft(ME, undefined, (key) => key === 'c');
    expect(opened).toMatchObject({ lost: 1, at, s: { checkinNow: false, day: '2026-05-02', time: '00:00' } });
    expect(opened?.s.clips).toMatchObject([
      { key: 'a', status: 'waiting' },
      { key: 'c', status: 'uploading' },
    ]);
    jest.useRealTimers();
  });

  test('a visit that was deleted, or is queued, isn’t brought back by a late save', async () => {
    const { book } = await launch();
    const { s } = draft('d1', 0);
    await book.saveDraft(ME, 'd1', s);
    await book.queueDraft(ME, 'd1', s, 'manager');
    expect(await book.saveDraft(ME, 'd1', initialState())).toBe(false);
    expect(book.openDraft(ME)).toBeNull();
    expect(book.openDraft(ME, 'd1')).not.toBeNull();
    await book.removeDraft(ME, 'd1');
    expect(await book.saveDraft(ME, 'd1', s)).toBe(false);
    expect(await book.queueDraft(ME, 'd1', s, 'manager')).toBe(false);
    expect(book.entries(ME)).toEqual([]);
  });

  test('says when a visit couldn’t be queued, and keeps it a draft', async () => {
    const { book } = await launch();
    const { s } = draft('d1', 0);
    await book.saveDraft(ME, 'd1', s);
    phone.switchOn(1);
    expect(await book.queueDraft(ME, 'd1', s, 'manager')).toBe(false);
    expect(book.entries(ME)).toMatchObject([{ state: 'queued' }]);
  });
});
