import { ApiError } from '@/core/client';
import { outbox } from './outbox';

type Entry = { id: string; state: string };

function phoneWith(answers: Record<string, number>) {
  let book: Entry[] = Object.keys(answers).map((id) => ({ id, state: 'queued' }));
  const tried: string[] = [];
  const mark = async (entry: Entry, state: string) => {
    book = book.map((one) => (one.id === entry.id ? { ...one, state } : one));
  };
  const run = outbox<Entry, string>({
    queued: () => book.filter(({ state }) => state === 'queued'),
    take: async (entry) => {
      await mark(entry, 'sending');
      return entry;
    },
    send: async ({ id }) => {
      tried.push(id);
      if (answers[id] !== 200) throw new ApiError(answers[id] as number, 'نشد');
      return id;
    },
    sent: async (entry) => (book = book.filter((one) => one.id !== entry.id)),
    waits: (entry) => mark(entry, 'queued'),
    refused: (entry) => mark(entry, 'refused'),
  });
  return { run, tried, left: () => book.map(({ id, state }) => `${id} ${state}`) };
}

test('a refused entry lets the next one through in the same run, a failing one in the next run', async () => {
  const { run, tried, left } = phoneWith({ a: 422, b: 500, c: 200, d: 200 });
  await run();
  expect(tried).toEqual(['a', 'b']);
  await Promise.all([run(), run()]);
  expect(tried).toEqual(['a', 'b', 'c', 'd', 'b']);
  expect(left()).toEqual(['a refused', 'b queued']);
});

test('of several that the server fails at, each gets its turn', async () => {
  const { run, tried } = phoneWith({ a: 500, b: 500 });
  for (let runs = 0; runs < 4; runs++) await run();
  expect(tried).toEqual(['a', 'b', 'a', 'b']);
});
