import * as fs from 'node:fs';
import { ApiError, nextSession } from '@/core/client';
import { markNet } from '@/core/client/offline';
import { kept, textStore } from '@/core/files';
import { phone, step } from '@/platform/files/diskPhone.fixture';
import { type Outbox, type OutboxRules, outbox } from './outbox';

jest.mock('expo-file-system', () => jest.requireActual('@/platform/files/diskPhone.fixture').fileSystem);
jest.mock('expo-file-system/legacy', () => jest.requireActual('@/platform/files/diskPhone.fixture').legacy);
jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));

interface Entry {
  id: string;
  state: 'queued' | 'sending' | 'refused';
}

/** Answers each entry with its status, and stores what it accepts once. */
function serverWith(answers: Record<string, number>) {
  const requests: string[] = [];
  const stored = new Set<string>();
  return {
    requests,
    stored,
    async post(id: string) {
      step(() => requests.push(id));
      const status = answers[id] ?? 200;
      if (status !== 200) throw new ApiError(status, 'نشد');
      step(() => stored.add(id)); // killed in it, the answer is lost
      return id;
    },
  };
}

/** A queue of the app as it starts: what a feature says of its entries, over a book that is kept on the phone. */
function queue(
  name: string,
  post: (id: string) => Promise<string>,
  more: Partial<OutboxRules<Entry, string>> = {},
) {
  const book = kept<Entry[]>(textStore('offline/'), name, {
    empty: [],
    parse: (text) =>
      (JSON.parse(text) as Entry[]).map(({ id, state }) => ({
        id,
        state: state === 'refused' ? state : 'queued',
      })),
  });
  const mark = (entry: Entry, state: Entry['state']) =>
    book.change((all) => all.map((one) => (one.id === entry.id ? { ...one, state } : one)));
  const box = outbox<Entry, string>(() => ({
    ready: book.ready,
    queued: () => (book.now() ?? []).filter(({ state }) => state === 'queued'),
    find: (id) => book.now()?.find((entry) => entry.id === id),
    async take(entry) {
      await mark(entry, 'sending');
      return entry;
    },
    send: ({ id }) => post(id),
    sent: (entry) => book.change((all) => all.filter(({ id }) => id !== entry.id)),
    waits: (entry) => mark(entry, 'queued'),
    refused: (entry) => mark(entry, 'refused'),
    ...more,
  }));
  const add = (...ids: string[]) =>
    book.change((all) => [...all, ...ids.map((id): Entry => ({ id, state: 'queued' }))]);
  return { box, add, left: () => book.now()?.map(({ id, state }) => `${id} ${state}`) };
}

const page = (text: string, type: string) => new Response(text, { headers: { 'content-type': type } });

const told = { sent: jest.fn(), refused: jest.fn() };
const run = (box: Outbox<Entry, string>, force?: boolean) => box.run('7', told, force);

beforeEach(() => {
  phone.begin();
  markNet(true);
  jest.clearAllMocks();
  // the sign of life that each sending begins with
  global.fetch = jest.fn(async () => page('{}', 'application/json')) as never;
});
afterEach(() => fs.rmSync(phone.root, { recursive: true }));

test('killed after any step, each entry of two queues arrives once, though the server fails at one', async () => {
  for (let killedIn = 1; ; killedIn++) {
    fs.rmSync(phone.root, { recursive: true });
    phone.begin();
    const server = serverWith({ b: 500 });
    const launch = () => [queue('records', server.post), queue('visits', server.post)] as const;
    const [records, visits] = launch();
    await Promise.all([records.add('a', 'b', 'c'), visits.add('d', 'e')]);

    phone.switchOn(killedIn);
    for (let runs = 0; runs < 3; runs++) await Promise.all([run(records.box), run(visits.box)]);
    const wasKilled = phone.steps >= killedIn;
    phone.switchOn();
    const again = launch();
    for (let runs = 0; runs < 3; runs++) await Promise.all(again.map(({ box }) => run(box)));

    expect([...server.stored].sort()).toEqual(['a', 'c', 'd', 'e']);
    expect(again.map(({ left }) => left())).toEqual([['b queued'], []]);
    if (wasKilled) continue;
    expect(server.requests.filter((id) => id !== 'b').sort()).toEqual(['a', 'c', 'd', 'e']);
    break;
  }
});

test('a refused entry lets the next one through in the same run, a failing one in the next run', async () => {
  const server = serverWith({ a: 422, b: 500, e: 500 });
  const { box, add, left } = queue('records', server.post);
  await add('a', 'b', 'c', 'd', 'e');
  await run(box);
  expect(server.requests).toEqual(['a', 'b']);
  await Promise.all([run(box), run(box)]);
  expect(server.requests.slice(2)).toEqual(['c', 'd', 'e']);
  await run(box);
  await run(box);
  expect(server.requests.slice(5)).toEqual(['b', 'e']);
  expect(left()).toEqual(['a refused', 'b queued', 'e queued']);
  expect(told.sent).toHaveBeenCalledTimes(2);
  expect(told.refused).toHaveBeenCalledTimes(1);
});

test('an entry that never gets through keeps its place once, and then lets the others go', async () => {
  const server = serverWith({ a: 0 });
  const { box, add } = queue('records', server.post);
  await add('a', 'b');
  for (let runs = 0; runs < 3; runs++) await run(box);
  expect(server.requests).toEqual(['a', 'a', 'b']);
});

test('from its second failure on an entry rests, each time twice as long, unless the user wants it sent', async () => {
  const server = serverWith({ a: 503 });
  const { box, add } = queue('records', server.post);
  await add('a');
  const clock = jest.spyOn(Date, 'now');
  const start = Date.now();
  const triesAt = async (seconds: number, force?: boolean) => {
    clock.mockReturnValue(start + seconds * 1000);
    await run(box, force);
    return server.requests.length;
  };
  expect([await triesAt(0), await triesAt(0), await triesAt(4), await triesAt(5)]).toEqual([1, 2, 2, 3]);
  expect([await triesAt(14), await triesAt(15), await triesAt(16, true)]).toEqual([3, 4, 5]);
  clock.mockRestore();
});

test('what the user wants sent doesn’t wait for a run that is busy with an older one', async () => {
  let answer = () => {};
  const sent: string[] = [];
  const { box, add } = queue('records', async (id) => {
    sent.push(id);
    if (id === 'a') await new Promise<void>((done) => (answer = done));
    return id;
  });
  await add('a', 'b');
  const busy = run(box);
  while (!sent.length) await new Promise((done) => setTimeout(done));
  await run(box);
  expect(sent).toEqual(['a']);
  await run(box, true);
  expect(sent).toEqual(['a', 'b']);
  answer();
  await busy;
});

describe('what a form waits for', () => {
  /** Holds the answers back until the test gives them. */
  function slowQueue() {
    const requests: string[] = [];
    let answer = () => {};
    const answered = new Promise<void>((done) => (answer = done));
    const post = async (id: string) => {
      requests.push(id);
      await answered;
      return id;
    };
    return { ...queue('records', post), requests, answer: () => answer() };
  }
  const soon = () => new Promise((done) => setTimeout(done, 20));

  test('goes out once, though a run has it already, and the form alone hears of it', async () => {
    const { box, add, requests, answer } = slowQueue();
    await add('a');
    const running = run(box);
    const outcomes = Promise.all([box.sendNow('7', 'a', 1000), box.sendNow('7', 'a', 1000)]);
    await soon();
    answer();
    expect(await outcomes).toEqual([{ reply: 'a' }, { reply: 'a' }]);
    await running;
    expect(requests).toEqual(['a']);
    expect(told.sent).not.toHaveBeenCalled();
  });

  test('is told by the worker when the form no longer waits', async () => {
    const { box, add, left, answer } = slowQueue();
    box.serve({ run: () => {}, told });
    await add('a');
    expect(await box.sendNow('7', 'a', 10)).toMatchObject({ waits: true, asked: true, isGoing: true });
    expect(left()).toEqual(['a sending']);
    answer();
    await soon();
    expect(told.sent).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['a gateway answers for the server', () => {}],
    ['the session ends first', () => void nextSession()],
  ])('stays on the phone when %s', async (_, happens) => {
    const post = jest.fn();
    const { box, add, left } = queue('records', post);
    await add('a');
    global.fetch = jest.fn(async () => {
      happens();
      return page('<html>', 'text/html');
    }) as never;
    expect(await box.sendNow('7', 'a', 1000)).toMatchObject({ waits: true, asked: false });
    expect([left(), post.mock.calls]).toEqual([['a queued'], []]);
  });
});

test('an entry whose sending fails by itself blocks no other', async () => {
  const sent: string[] = [];
  const { box, add } = queue('records', async (id) => {
    if (id === 'a') throw new TypeError('a form of an older version');
    sent.push(id);
    return id;
  });
  await add('a', 'b');
  await run(box);
  await run(box);
  expect(sent).toEqual(['b']);
});

test.each(['take', 'sent', 'waits', 'refused'] as const)(
  'whatever fails in "%s", nothing goes out twice and later runs go on',
  async (faulty) => {
    const logged = jest.spyOn(console, 'error').mockImplementation(() => {});
    const server = serverWith({ b: 503, c: 422 });
    const fails = async () => {
      throw new Error('a fault in the app');
    };
    const { box, add } = queue('records', server.post, { [faulty]: fails });
    await add('a', 'b', 'c');
    await run(box);
    await add('d');
    for (let runs = 0; runs < 3; runs++) await run(box);
    expect(server.requests.filter((id) => id === 'a' || id === 'd')).toEqual(
      faulty === 'take' ? [] : ['a', 'd'],
    );
    logged.mockRestore();
  },
);

test('an entry under way when its session ends takes its answer in silence, and holds up no later run', async () => {
  let answer = () => {};
  const sent: string[] = [];
  const { box, add, left } = queue('records', async (id) => {
    sent.push(id);
    if (id === 'a') await new Promise<void>((done) => (answer = done));
    return id;
  });
  await add('a', 'b');
  const old = run(box);
  while (!sent.length) await new Promise((done) => setTimeout(done));
  nextSession();
  await run(box);
  expect(sent).toEqual(['a', 'b']);
  expect(left()).toEqual(['a sending']);

  told.sent.mockClear();
  answer();
  await old;
  expect(left()).toEqual([]);
  expect(told.sent).not.toHaveBeenCalled();
});
