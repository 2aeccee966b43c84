import * as fs from 'node:fs';
import { MODE_REFUSED } from '@/core/client';
import { textStore } from '@/core/files';
import { localStamp, localStampSeconds } from '@/core/format';
import { outbox } from '@/core/outbox';
import { phone } from '@/platform/files/diskPhone.fixture';
import { initialState, reducer, type VisitFormAction, type VisitFormState } from '@/visits/state';
import { draftsIn } from './book';
import { dropFile, keepFile, keptFile } from './keptFiles';
import type { DraftEntry } from './types';
import { forgetSource } from './uploads';
import { waitingIn } from './visitOutbox';

jest.mock('expo-file-system', () => jest.requireActual('@/platform/files/diskPhone.fixture').fileSystem);
jest.mock('expo-file-system/legacy', () => jest.requireActual('@/platform/files/diskPhone.fixture').legacy);
jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));
jest.mock('@/records/definitions', () => ({
  ...jest.requireActual('@/records/definitions'),
  defsNow: async () => ({ version: 1, lists: {}, types: [] }),
}));

const ME = '7';
const HOUR = 3_600_000;
const told = { sent: jest.fn(), refused: jest.fn() };

const isKilled = () => phone.steps >= phone.killedIn;
/** A request can be cut off like a write: before it arrives, or before its answer does. */
const cutOff = () => {
  phone.steps += 1;
  return isKilled();
};

type Answer = [status: number, answer: object | string];

interface Stored {
  customer: string;
  report_text: string;
  attachments: number[];
  as: string | null;
}

/** A server that takes files and visits as long as the app runs. */
const server = {
  files: new Map<number, string>(),
  /** By their client ids, or by their numbers where they came without one. */
  visits: new Map<string, Stored>(),
  refuses: (_path: string, _body: string): Answer | null => null,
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
  const { customer, report_text, attachments, client_id = String(server.visits.size) } = body;
  server.posts.push(customer);
  const as = new Headers(init.headers).get('X-Zelvan-As');
  const known = server.visits.has(client_id);
  if (!known) server.visits.set(client_id, { customer, report_text, attachments, as });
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
    const isChange = init.method === 'POST';
    // a refusal ends the tries of an app that was killed at once
    const dead: Answer = [410, { error: '' }];
    let reply: Answer | null = isKilled() || (isChange && cutOff()) ? dead : null;
    reply ??= server.refuses(address, String(init.body)) ?? [200, (await answer(address, init)) as object];
    if (isChange && reply !== dead && cutOff()) reply = dead;
    const [status, data] = reply;
    const isPage = typeof data === 'string';
    const type = isPage ? 'text/html' : 'application/json';
    return new Response(isPage ? data : JSON.stringify(data), { status, headers: { 'content-type': type } });
  }) as never;
});
afterEach(() => fs.rmSync(phone.root, { recursive: true }));

/** The app as it starts, with what lies on the phone. */
async function launch() {
  phone.switchOn();
  for (const key of ['u1', 'u2']) forgetSource(key);
  const book = draftsIn(textStore('visit-draft-'), dropFile);
  await book.ready(ME);
  const { run, sendNow } = outbox(waitingIn(book));
  return {
    book,
    send: () => run(ME, told, true),
    /** As the form does it. */
    async save(id: string, s: VisitFormState) {
      await book.queueDraft(ME, id, s, 'manager');
      return sendNow(ME, id, 1000);
    },
  };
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

test.each(['at once', 'from the queue'])(
  'killed after any write and in any request, a visit that is sent %s arrives once, whole, and as it was saved last',
  async (road) => {
    const text = (reportText: string): VisitFormAction => ({ type: 'set', patch: { reportText } });
    const stored = `${phone.root}/documents/visits-stored-${ME}.json`;
    for (let step = 1; ; step++) {
      server.files.clear();
      server.visits.clear();
      fs.rmSync(stored, { force: true });
      const first = await launch();
      const s = visit('doctor:17', undefined, ...clip('u1'), ...clip('u2'), text('یک'));
      await recorded('u1');
      await recorded('u2');
      await first.book.queueDraft(ME, 'older', visit('doctor:18'), 'manager');
      await first.book.saveDraft(ME, 'd1', s);
      phone.switchOn(step);
      if (road === 'at once') await Promise.all([first.send(), first.save('d1', s)]);
      else {
        await first.book.queueDraft(ME, 'd1', s, 'manager');
        await first.send();
      }
      const wasKilled = isKilled();

      const next = await launch();
      const entry = next.book.entry(ME, 'd1');
      if (entry) expect(await isWhole(entry)).toBe(true);
      // or else the plan would offer it once more
      else if (server.visits.size > 0) expect(fs.readFileSync(stored, 'utf8')).toContain('doctor:17');
      // what can be changed must arrive as it was changed
      const opened = next.book.openDraft(ME, 'd1');
      if (opened) await next.save('d1', reducer(opened.s, text('دو')));
      await next.send();
      const mine = { customer: 'doctor:17', report_text: opened ? 'دو' : 'یک', as: null };
      expect([...server.visits.values()].sort((a, b) => a.customer.localeCompare(b.customer))).toEqual([
        { ...mine, attachments: [expect.any(Number), expect.any(Number)] },
        { customer: 'doctor:18', report_text: '', attachments: [], as: null },
      ]);
      expect(next.book.entries(ME)).toEqual([]);
      if (!wasKilled) break;
    }
  },
);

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
  await book.queueDraft(ME, 'd', visit('doctor:4', '2026-05-02T09:20:00'), 'manager');
  server.refuses = (_, body) => {
    if (body.includes('doctor:2')) return [422, { error: 'تکراری', code: 'twice' }];
    return body.includes('doctor:4') ? [422, { code: 'field' }] : null;
  };
  await send();
  expect(server.posts).toEqual(['doctor:1', 'doctor:3']);
  expect([...server.visits.values()].map(({ as }) => as)).toEqual(['rep', null]);
  expect(book.entries(ME)).toMatchObject([
    { id: 'b', state: 'refused', error: 'تکراری', code: 'twice' },
    { id: 'd', state: 'refused', code: 'field' },
  ]);
});

test.each(['/app-version', '/records'].flatMap((path) => [200, 403, 504].map((status) => [status, path])))(
  'a gateway’s page with %d for %s is no answer: the visit waits',
  async (status, path) => {
    const { book, send } = await launch();
    await book.queueDraft(ME, 'a', visit('doctor:1'), 'manager');
    server.refuses = (address) => (address.endsWith(String(path)) ? [Number(status), '<html>'] : null);
    await send();
    expect(book.entries(ME).map(({ state, asked }) => [state, !!asked])).toEqual([
      ['queued', path === '/records'],
    ]);
    server.refuses = () => null;
    await send();
    expect([server.visits.size, book.entries(ME)]).toEqual([1, []]);
  },
);

test('a server that turns calls away unread says nothing about a visit that may be stored', async () => {
  const { book, send } = await launch();
  await book.queueDraft(ME, 'a', visit('doctor:1'), 'rep');
  for (const [status, error] of [
    [504, 'بعدا'],
    [429, 'شلوغ است'],
    [403, MODE_REFUSED],
  ] as const) {
    server.refuses = (address) => (address.endsWith('/records') ? [status, { error }] : null);
    await send();
    expect(book.entries(ME)).toMatchObject([{ state: 'queued', asked: true }]);
  }
});

test('while the phone has no room to say that a visit was sent, it waits and says why', async () => {
  const { book, send, save } = await launch();
  await book.queueDraft(ME, 'a', visit('doctor:1'), 'manager');
  phone.isFull = true;
  await send();
  expect(book.entries(ME)).toMatchObject([
    { state: 'queued', error: expect.stringMatching(/^فضای گوشی پر است/) },
  ]);
  expect(book.openDraft(ME, 'a')).not.toBeNull();
  // one that the phone can't hold at all has no other way
  await save('b', visit('doctor:2'));
  expect(server.posts).toEqual(['doctor:2']);
  phone.isFull = false;
  await send();
  expect(server.posts).toEqual(['doctor:2', 'doctor:1']);
});

test('a server without record types knows no client ids: a visit whose answer was lost is looked for first', async () => {
  const { book, send } = await launch();
  const recordedAt = localStampSeconds(Date.now() - HOUR);
  const s = visit('doctor:1', recordedAt);
  const untyped = (one: VisitFormState) => ({
    ...one,
    offline: one.offline && { ...one.offline, record: null },
  });
  await book.queueDraft(ME, 'a', untyped(s), 'manager');
  await book.queueDraft(ME, 'b', untyped(visit('doctor:2', recordedAt)), 'manager');
  const rows = [{ id: 1, checkin: localStamp(Date.now() - HOUR - 15 * 60_000) }];
  let isLost = true;
  server.refuses = (address, body) => {
    const path = address.split('/api/v1')[1] ?? '';
    if (path.startsWith('/visits?')) return [200, { rows: server.visits.size ? rows : [] }];
    if (path === '/visits/1') return [200, { v: { ctype: 'doctor', cid: 1 } }];
    if (path !== '/visits' || !isLost) return null;
    isLost = false;
    server.posts.push('lost');
    server.visits.set('0', JSON.parse(body));
    return [504, ''];
  };
  await send();
  await send();
  expect(server.posts).toEqual(['lost', 'doctor:2']);
  expect(book.entries(ME)).toEqual([]);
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

test('a file that is turned away is named, and stays failed until the rep decides', async () => {
  const { book, send } = await launch();
  await recorded('u1');
  await book.queueDraft(ME, 'a', visit('doctor:1', undefined, ...clip('u1')), 'manager');
  server.refuses = (path) => (path.includes('/uploads/') ? [413, '<html>'] : null);
  await send();
  expect(book.entries(ME)).toMatchObject([
    { state: 'refused', error: expect.stringMatching(/^فایل «u1.m4a» فرستاده نشد: ./) },
  ]);
  expect((await launch()).book.openDraft(ME, 'a')?.s.clips).toMatchObject([{ key: 'u1', status: 'error' }]);
});

test('a visit where nobody was there sends no files, and isn’t stopped by a lost one', async () => {
  const { book, send } = await launch();
  const absent: VisitFormAction = { type: 'set', patch: { absent: true } };
  await book.queueDraft(ME, 'a', visit('doctor:1', undefined, ...clip('u1'), absent), 'manager');
  await send();
  expect([...server.visits.values()]).toMatchObject([{ attachments: [], as: null }]);
});
