import * as fs from 'node:fs';
import { phone } from '@/platform/files/diskPhone';
import { kept } from './kept';
import { textStore } from './textStore';

jest.mock('expo-file-system', () => jest.requireActual('@/platform/files/diskPhone').fileSystem);
jest.mock('expo-file-system/legacy', () => jest.requireActual('@/platform/files/diskPhone').legacy);
jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));

beforeEach(() => phone.begin());
afterEach(() => fs.rmSync(phone.root, { recursive: true }));

const book = () =>
  kept<string[]>(textStore('visit-draft-'), '7', {
    empty: [],
    parse: (text) => JSON.parse(text).concat(),
    isEmpty: (entries) => entries.length === 0,
  });

test('a change asked for before the file was read is laid over what the file holds', async () => {
  await book().change((entries) => [...entries, 'a']);
  const next = book();
  expect(next.now()).toBeUndefined();
  expect(await next.change((entries) => [...entries, 'b'])).toBe(true);
  expect(next.now()).toEqual(['a', 'b']);
  expect(await next.change(() => [])).toBe(true);
  expect(fs.readdirSync(`${phone.root}/documents`)).toEqual([]);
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
