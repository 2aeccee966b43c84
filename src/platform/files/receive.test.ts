import { fetch } from 'expo/fetch';
import { receive } from './receive';

jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));

const PATIENCE = 300_000;

/** Answers with a piece after each of the waits, and then ends, breaks off or stays silent. */
function serverSends(waits: number[], then: 'end' | 'break' | 'silence', headers = {}) {
  const body = new ReadableStream({
    async start(stream) {
      for (const wait of waits) {
        await new Promise((resolve) => setTimeout(resolve, wait));
        stream.enqueue(new Uint8Array([1]));
      }
      if (then === 'end') stream.close();
      if (then === 'break') stream.error(new Error('connection lost'));
    },
  });
  jest.mocked(fetch).mockResolvedValue(new Response(body, { headers }) as never);
}

async function received() {
  let bytes = 0;
  const result = receive('https://zelvan.test/report', {}, PATIENCE, (part) => {
    bytes += part.length;
  }).then(
    () => bytes,
    () => 'failed',
  );
  for (let tenth = 0; tenth < 40; tenth++) await jest.advanceTimersByTimeAsync(PATIENCE / 10);
  return result;
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a slow server is waited for as long as it says something now and then', async () => {
  serverSends([0.8 * PATIENCE, 0.8 * PATIENCE, 0.8 * PATIENCE], 'end');
  expect(await received()).toBe(3);
});

test.each([
  ['falls silent', () => serverSends([1], 'silence')],
  ['breaks off', () => serverSends([1], 'break')],
  ['ends before it has sent what it announced', () => serverSends([1], 'end', { 'Content-Length': '2' })],
  ['never answers', () => jest.mocked(fetch).mockReturnValue(new Promise(() => {}))],
  ['refuses', () => jest.mocked(fetch).mockResolvedValue(new Response('', { status: 403 }) as never)],
])('a download fails when the server %s', async (_, server) => {
  server();
  expect(await received()).toBe('failed');
});
