import { files } from '@/platform/files';
import { nextSession } from './sessionNumber';
import { uploadFile } from './uploadFile';

jest.mock('@/platform/files', () => ({ files: { size: jest.fn(), readBytes: jest.fn() } }));

const PART = 262_144;
const photo = { uri: 'file:///photo.jpg', name: 'photo.jpg', mime: 'image/jpeg' };

const json = (text: string) => new Response(text, { headers: { 'Content-Type': 'application/json' } });

/** What the server got, in order: "PUT 0", "PUT 1", …, "POST". */
let calls: string[];
let received: Uint8Array[];
/** Answers a call otherwise than with success. */
let fault: (call: string, times: number) => Response | undefined;

function phoneHolds(bytes: Uint8Array<ArrayBuffer>) {
  jest.mocked(files.size).mockResolvedValue(bytes.length);
  jest
    .mocked(files.readBytes)
    .mockImplementation(async (_, from, length) => bytes.slice(from, from + length));
}

beforeEach(() => {
  jest.useFakeTimers();
  calls = [];
  received = [];
  fault = () => undefined;
  global.fetch = (async (address: string, { method, body }: RequestInit) => {
    const index = /\/uploads\/parts\/[a-z0-9]{16}(?:\/(\d+))?$/.exec(address)?.[1];
    const call = index ? `${method} ${index}` : `${method}`;
    calls.push(call);
    const wrong = fault(call, calls.filter((other) => other === call).length);
    if (wrong) return wrong;
    if (index) received[Number(index)] = body as Uint8Array;
    return json(index ? '' : (body as string).replace('{', '{"id":"7",'));
  }) as typeof fetch;
});
afterEach(() => jest.useRealTimers());

test('1 MB arrives whole through three failures', async () => {
  const bytes = Uint8Array.from({ length: 4 * PART }, (_, i) => (i * 31 + (i >> 11)) % 251);
  phoneHolds(bytes);
  fault = (call, times) => {
    if (call === 'PUT 1' && times === 1) return new Response('', { status: 503 });
    if (call === 'PUT 1' && times === 2) throw new TypeError('no network');
    if (call === 'PUT 2' && times === 1) return new Response('<!doctype html>Sign in to the network');
  };
  const progress = jest.fn();
  const done = uploadFile(photo, 'doctor:7', 'voice', progress);
  await jest.advanceTimersByTimeAsync(2999);
  expect(calls).toEqual(['PUT 0', 'PUT 1', 'PUT 1']);
  await jest.advanceTimersByTimeAsync(1 + 1000);
  const { name, mime } = photo;
  expect(await done).toEqual({ id: 7, parts: 4, name, mime, customer: 'doctor:7', kind: 'voice' });
  expect(calls).toEqual(['PUT 0', 'PUT 1', 'PUT 1', 'PUT 1', 'PUT 2', 'PUT 2', 'PUT 3', 'POST']);
  expect(Buffer.compare(Buffer.concat(received), bytes)).toBe(0);
  expect(progress.mock.calls.flat()).toEqual([0.25, 0.5, 0.75, 1]);
});

test('a part whose time was up gets twice as much, and so does the rest of the file', async () => {
  phoneHolds(new Uint8Array(2 * PART));
  const answered = global.fetch;
  // the line is cut once, which says nothing of its speed; then a part takes 80 s
  global.fetch = (async (address: string, init: RequestInit) => {
    if (!calls.length) return answered(address, init);
    await new Promise<void>((done, stopped) => {
      setTimeout(done, init.method === 'PUT' ? 80_000 : 1);
      init.signal?.addEventListener('abort', () => {
        calls.push('too slow');
        stopped(new Error());
      });
    });
    return answered(address, init);
  }) as typeof fetch;
  fault = (call, times) => {
    if (call === 'PUT 0' && times === 1) throw new TypeError('no network');
  };
  const done = uploadFile(photo, '');
  await jest.advanceTimersByTimeAsync(1000 + 45_000 + 2000 + 80_000 + 80_000 + 1);
  expect(calls).toEqual(['PUT 0', 'too slow', 'PUT 0', 'PUT 1', 'POST']);
  await done;
});

test('an empty file is one part, one byte more than a part makes two', async () => {
  phoneHolds(new Uint8Array());
  expect(await uploadFile(photo, '')).toMatchObject({ parts: 1 });
  phoneHolds(new Uint8Array(PART + 1));
  expect(await uploadFile(photo, '')).toMatchObject({ parts: 2 });
  expect(received[1]).toHaveLength(1);
});

test('a part that the server refuses ends the upload at once', async () => {
  phoneHolds(new Uint8Array(2 * PART));
  fault = () => new Response('', { status: 413 });
  await expect(uploadFile(photo, '')).rejects.toMatchObject({ status: 413 });
  expect(calls).toEqual(['PUT 0']);
});

test('a file that no answer names has to be sent again', async () => {
  phoneHolds(new Uint8Array());
  fault = (call) => (call === 'POST' ? json('{"id":') : undefined);
  await expect(uploadFile(photo, '')).rejects.toMatchObject({ status: 0 });
});

test.each([
  ['after a part', 200, ['PUT 0', 'PUT 1']],
  ['while a part waits for its next try', 503, ['PUT 0', 'PUT 1']],
])('nothing goes out once the session has changed %s', async (_, status, expected) => {
  phoneHolds(new Uint8Array(4 * PART));
  fault = (call) => {
    if (call !== 'PUT 1') return;
    nextSession();
    return new Response('', { status });
  };
  const failed = expect(uploadFile(photo, '')).rejects.toMatchObject({ status: 0 });
  await jest.advanceTimersByTimeAsync(60_000);
  await failed;
  expect(calls).toEqual(expected);
});
