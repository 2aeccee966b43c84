import * as fs from 'node:fs';
import { join } from 'node:path';
import { files } from '.';
import { phone } from './diskPhone.fixture';

jest.mock('expo-file-system', () => jest.requireActual('./diskPhone.fixture').fileSystem);
jest.mock('expo-file-system/legacy', () => jest.requireActual('./diskPhone.fixture').legacy);
const mockAnswer = jest.fn();
jest.mock('expo/fetch', () => ({ fetch: (...call: unknown[]) => mockAnswer(...call) }));

const OLD = 'old '.repeat(1000);
const NEW = 'the new text '.repeat(1000);

beforeEach(() => phone.begin());
afterEach(() => fs.rmSync(phone.root, { recursive: true }));

/** Runs `change` on a fresh phone for each of its steps, killed there, and once to its end. */
async function killedInEachStep(change: () => Promise<unknown>, check: (done: boolean) => Promise<void>) {
  for (let step = 1; ; step++) {
    await files.writeText('offline/book.json', OLD);
    phone.switchOn(step);
    const done = await change().then(
      () => true,
      () => false,
    );
    phone.switchOn();
    await check(done);
    if (done) return step - 1;
  }
}

test('killed in any step of a write, the phone holds the old text or the new one, and writes on', async () => {
  const steps = await killedInEachStep(
    () => files.writeText('offline/book.json', NEW),
    async (done) => {
      const text = await files.readText('offline/book.json');
      expect(done ? [NEW] : [OLD, NEW]).toContain(text);
      await files.writeText('offline/book.json', 'next');
      expect(await files.readText('offline/book.json')).toBe('next');
    },
  );
  expect(steps).toBeGreaterThan(1);
});

test('killed in any step of a copy, there is no half copy', async () => {
  const picked = join(phone.root, 'picked.jpg');
  fs.writeFileSync(picked, NEW);
  await killedInEachStep(
    async () => {
      await files.remove('visit-files/u1');
      await files.copyIn(picked, 'visit-files/u1');
    },
    async () => {
      const copy = await files.uriOf('visit-files/u1');
      if (copy) expect(await files.size(copy)).toBe(NEW.length);
    },
  );
  const copy = (await files.uriOf('visit-files/u1')) ?? '';
  expect(Buffer.from(await files.readBytes(copy, 4, 3)).toString()).toBe('new');
});

test('a download that breaks off leaves the older file whole and nothing beside it', async () => {
  const answer = (text: string, length: number) =>
    new Response(text, { headers: { 'Content-Length': String(length) } });
  mockAnswer.mockResolvedValueOnce(answer('whole', 5)).mockResolvedValueOnce(answer('ha', 4));
  const uri = await files.download('https://zelvan.test/r', {}, 'visits.csv', 1000);
  await expect(files.download('https://zelvan.test/r', {}, 'visits.csv', 1000)).rejects.toThrow();
  expect(fs.readFileSync(uri, 'utf8')).toBe('whole');
  expect(fs.readdirSync(join(phone.root, 'cache'))).toEqual(['visits.csv']);
});
