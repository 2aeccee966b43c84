import * as fs from 'node:fs';
import { MODE_REFUSED } from '@/core/client';
import { textStore } from '@/core/files';
import { phone, step } from '@/platform/files/diskPhone.fixture';
import type { RecordsOutboxEntry } from './book';
import { recordsIn } from './queue';

jest.mock('expo-file-system', () => jest.requireActual('@/platform/files/diskPhone.fixture').fileSystem);
jest.mock('expo-file-system/legacy', () => jest.requireActual('@/platform/files/diskPhone.fixture').legacy);
jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));
jest.mock('@/services/session', () => ({}));

/** The records that the server holds, each with how it came; and what it refuses. */
let stored: Record<string, string>;
let refusals: Record<string, object>;
let refusedWith: number;
/** What lay on the phone at each post. */
let written: string[][];

beforeEach(() => {
  stored = {};
  refusals = {};
  refusedWith = 422;
  written = [];
  phone.begin();
  global.fetch = jest.fn(async (_: string, { body, headers }: { body?: string; headers: object }) => {
    if (!body) return new Response('{}', { headers: { 'content-type': 'application/json' } });
    const { client_id } = JSON.parse(body);
    written.push(onPhone());
    step(() => {}); // killed in it, the request never arrives
    const refusal = refusals[client_id];
    const duplicate = client_id in stored;
    if (!refusal) stored[client_id] ??= 'X-Zelvan-As' in headers ? 'as a rep' : 'as a manager';
    step(() => {}); // killed in it, the answer is lost
    const answer = refusal ?? { message: 'ثبت شد.', duplicate };
    return new Response(JSON.stringify(answer), {
      status: refusal ? refusedWith : 200,
      headers: { 'content-type': 'application/json' },
    });
  }) as never;
});
afterEach(() => fs.rmSync(phone.root, { recursive: true }));

/** The app as it starts, with what lies on the phone. */
function launch() {
  const { ready, queue, drop, outbox } = recordsIn(textStore('offline/'));
  const told = { sent: jest.fn(), refused: jest.fn() };
  const add = (client_id: string, mode: 'rep' | 'manager' = 'manager', user = '7') =>
    queue({ user, mode, label: client_id, body: { type: 'tea', client_id } as never, form: undefined });
  return {
    told,
    ready,
    drop,
    async queue(...record: Parameters<typeof add>) {
      const { isKept, undo } = await add(...record);
      if (!(await isKept)) await undo();
      return isKept;
    },
    /** As a form does it. */
    async save(client_id: string) {
      const { id, isKept } = await add(client_id);
      return { outcome: await outbox.sendNow('7', id, 1000), isKept: await isKept };
    },
    send: (user = '7') => outbox.run(user, told, true),
  };
}

const onPhone = () => {
  const file = `${phone.root}/documents/offline/records-outbox-v1.json`;
  const { entries } = fs.existsSync(file) ? JSON.parse(fs.readFileSync(file, 'utf8')) : { entries: [] };
  return entries.map(({ body, state, error, field }: RecordsOutboxEntry) =>
    [body.client_id, state, error, field].filter(Boolean).join(' '),
  );
};

test('in whatever step the app ends, what it said to be kept is stored, in the mode it was made in', async () => {
  for (let killedIn = 1; ; killedIn++) {
    fs.rmSync(phone.root, { recursive: true });
    phone.begin();
    stored = {};
    const app = launch();
    phone.switchOn(killedIn);
    const kept = [await app.queue('a', 'rep'), await app.queue('b')];
    await app.send();
    const wasKilled = phone.steps >= killedIn;

    phone.switchOn();
    await launch().send();
    expect(stored).toMatchObject({
      ...(kept[0] && { a: 'as a rep' }),
      ...(kept[1] && { b: 'as a manager' }),
    });
    expect(onPhone()).toEqual([]);
    if (!wasKilled) break;
  }
});

test('killed in any step of a save, beside a run, each record that was written arrives', async () => {
  for (let killedIn = 1; ; killedIn++) {
    fs.rmSync(phone.root, { recursive: true });
    phone.begin();
    stored = {};
    written = [];
    const app = launch();
    await app.queue('a');
    phone.switchOn(killedIn);
    const [{ isKept, outcome }] = await Promise.all([app.save('b'), app.send()]);
    const wasKilled = phone.steps >= killedIn;

    phone.switchOn();
    await launch().send();
    expect(Object.keys(stored).sort()).toEqual(isKept || 'b' in stored ? ['a', 'b'] : ['a']);
    expect(onPhone()).toEqual([]);
    if (wasKilled) continue;
    expect(outcome).toMatchObject({ reply: { duplicate: false } });
    expect(written.every((entries) => entries.includes('b sending'))).toBe(true);
    break;
  }
});

test('a refused record stays for its account, and gives way when it is queued again', async () => {
  refusals = { a: { error: 'بنویسید.', code: 'field', field: 'f2' } };
  const app = launch();
  await app.queue('a');
  await app.queue('b');
  await app.queue('c', 'manager', '8');
  await app.send();
  expect(onPhone()).toEqual(['a refused بنویسید. f2', 'c queued']);
  expect(app.told.refused).toHaveBeenCalledTimes(1);

  phone.isFull = true;
  expect(await app.drop(app.told.refused.mock.calls[0]?.[0].id)).toBe(false);
  expect(await app.queue('a')).toBe(false);
  phone.isFull = false;
  await app.queue('d');
  expect(onPhone().sort()).toEqual(['a refused بنویسید. f2', 'c queued', 'd queued']);

  refusals = {};
  const next = launch();
  await next.queue('a');
  await next.send();
  expect(onPhone()).toEqual(['c queued']);
});

test('turned away unread, a record whose answer was lost still waits, also after the next start', async () => {
  await launch().queue('a', 'rep');
  for (const [status, error] of [
    [504, ''],
    [403, MODE_REFUSED],
    [429, 'شلوغ است'],
  ] as const) {
    refusedWith = status;
    refusals = { a: { error } };
    await launch().send();
    expect(onPhone()).toEqual(['a queued']);
  }
});

test('a book that cannot be read is put aside', async () => {
  fs.mkdirSync(`${phone.root}/documents/offline`, { recursive: true });
  fs.writeFileSync(`${phone.root}/documents/offline/records-outbox-v1.json`, '{"entries": "?"}');
  const app = launch();
  expect(await app.ready()).toBe('unreadable');
  await app.queue('a');
  expect(onPhone()).toEqual(['a queued']);
  expect(fs.readdirSync(`${phone.root}/documents/offline`)).toHaveLength(2);
});
