import * as fs from 'node:fs';
import * as mockDisk from '@/platform/files/diskPhone';
import type { RecordsOutboxEntry } from './book';

jest.mock('expo-file-system', () => mockDisk.fileSystem);
jest.mock('expo-file-system/legacy', () => mockDisk.legacy);
jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));
jest.mock('@/services/session', () => ({}));

const { phone, step } = mockDisk;

/** The records that the server holds, each with how it came; and what it refuses. */
let stored: Record<string, string>;
let refusals: Record<string, object>;

beforeEach(() => {
  stored = {};
  refusals = {};
  phone.begin();
  global.fetch = jest.fn(async (_: string, { body, headers }: { body: string; headers: object }) => {
    const { client_id } = JSON.parse(body);
    step(() => {}); // killed in it, the request never arrives
    const refusal = refusals[client_id];
    const duplicate = client_id in stored;
    if (!refusal) stored[client_id] ??= 'X-Zelvan-As' in headers ? 'as a rep' : 'as a manager';
    step(() => {}); // killed in it, the answer is lost
    const answer = refusal ?? { message: 'ثبت شد.', duplicate };
    return new Response(JSON.stringify(answer), {
      status: refusal ? 422 : 200,
      headers: { 'content-type': 'application/json' },
    });
  }) as never;
});
afterEach(() => fs.rmSync(phone.root, { recursive: true }));

/** The app as it starts, with what lies on the phone. */
function launch() {
  jest.resetModules();
  const { queueRecord, recordsOutbox, readRecords }: typeof import('./queue') = require('./queue');
  const told = { sent: jest.fn(), refused: jest.fn() };
  return {
    told,
    readRecords,
    queue: (client_id: string, mode: 'rep' | 'manager' = 'manager', user = '7') =>
      queueRecord({
        user,
        mode,
        label: client_id,
        body: { type: 'tea', client_id } as never,
        form: undefined,
      }),
    send: (user = '7') => recordsOutbox.run(user, told),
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

test('a book that cannot be read is put aside', async () => {
  fs.mkdirSync(`${phone.root}/documents/offline`, { recursive: true });
  fs.writeFileSync(`${phone.root}/documents/offline/records-outbox-v1.json`, '{"entries": "?"}');
  const app = launch();
  expect(await app.readRecords()).toBe('unreadable');
  await app.queue('a');
  expect(onPhone()).toEqual(['a queued']);
  expect(fs.readdirSync(`${phone.root}/documents/offline`)).toHaveLength(2);
});
