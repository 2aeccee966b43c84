import * as fs from 'node:fs';
import { phone } from '@/platform/files/diskPhone.fixture';
import { kept } from './kept';
import { textStore } from './textStore';

jest.mock('expo-file-system', () => jest.requireActual('@/platform/files/diskPhone.fixture').fileSystem);
jest.mock('expo-file-system/legacy', () => jest.requireActual('@/platform/files/diskPhone.fixture').legacy);
jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));

beforeEach(() => phone.begin());
afterEach(() => fs.rmSync(phone.root, { recursive: true }));

const book = () =>
  kept<string[]>(textStore('visit-draft-'), '7', {
    empty: [],
    parse: (text) => JSON.parse(text).concat(),
    isEmpty: (entries) => entries.length === 0,
  });

test('changes asked for before the file was read are laid over what the file holds', async () => {
  await book().change((entries) => [...entries, 'a']);
  const next = book();
  expect(next.now()).toBeUndefined();
  const changes = ['b', 'c'].map((one) => next.change((entries) => [...entries, one]));
  expect(await Promise.all(changes)).toEqual([true, true]);
  expect(next.now()).toEqual(['a', 'b', 'c']);
  expect(await next.change(() => [])).toBe(true);
  expect(fs.readdirSync(`${phone.root}/documents`)).toEqual([]);
});

test("who waits for the value learns whether there was none or whether it can't be read", async () => {
  expect(await book().ready()).toBe('missing');
  await book().change(() => ['a']);
  expect(await book().ready()).toBe('there');
  fs.writeFileSync(`${phone.root}/documents/visit-draft-7.json`, '["a"');
  const broken = book();
  expect(await broken.ready()).toBe('unreadable');
  expect(broken.now()).toEqual([]);
  await broken.change(() => ['b']);
  expect(fs.readdirSync(`${phone.root}/documents`)).toHaveLength(2);
});

test('what could not be read at first comes back before a change would put it aside', async () => {
  await book().change(() => ['a']);
  phone.badReads = 3;
  const next = book();
  expect(await next.ready()).toBe('unreadable');
  await Promise.all(['b', 'c'].map((one) => next.change((entries) => [...entries, one])));
  expect(next.now()).toEqual(['a', 'b', 'c']);
  expect(fs.readdirSync(`${phone.root}/documents`)).toEqual(['visit-draft-7.json']);
});

test('a change waits for the newest reading, and isn’t lost under what that finds', async () => {
  await book().change(() => ['a']);
  phone.badReads = 6;
  const next = book();
  await next.ready();
  const again = next.ready().then(() => next.ready());
  await next.change((entries) => [...entries, 'b']);
  await again;
  expect(next.now()).toEqual(['a', 'b']);
});

test('a change counts as kept only when the phone has it, also when it is asked for again', async () => {
  const full = book();
  await full.ready();
  phone.isFull = true;
  const add = (entries: string[]) => (entries.includes('a') ? entries : [...entries, 'a']);
  expect(await full.change(add)).toBe(false);
  expect(full.now()).toEqual(['a']);
  expect(await full.change(add)).toBe(false);
  phone.isFull = false;
  expect(await full.change(add)).toBe(true);
  const next = book();
  await next.ready();
  expect(next.now()).toEqual(['a']);
});

test('killed in any step, the next start finds the old or the new book', async () => {
  for (let step = 1; ; step++) {
    phone.switchOn();
    await book().change(() => ['old']);
    phone.switchOn(step);
    const written = await book().change(() => ['new']);
    phone.switchOn();
    const found = book();
    await found.ready();
    expect(written ? [['new']] : [['old'], ['new']]).toContainEqual(found.now());
    if (written) break;
  }
});
