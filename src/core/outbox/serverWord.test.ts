import { sessionNumber } from '@/core/client';
import { isThere } from './serverWord';

test('what waits goes out where each answer takes 9 s; whoever waits for it hears earlier that nobody answers', async () => {
  jest.useFakeTimers();
  const answer = () => new Response('{}', { headers: { 'content-type': 'application/json' } });
  global.fetch = jest.fn(() => new Promise((done) => setTimeout(() => done(answer()), 9000))) as never;
  const answers = Promise.all([false, true].map((isAwaited) => isThere(sessionNumber(), isAwaited)));
  await jest.advanceTimersByTimeAsync(9000);
  expect(await answers).toEqual([true, false]);
});
