import * as fs from 'node:fs';
import { phone } from '@/platform/files/diskPhone.fixture';
import { copyFolder } from './copyFolder';
import { textStore } from './textStore';

jest.mock('expo-file-system', () => jest.requireActual('@/platform/files/diskPhone.fixture').fileSystem);
jest.mock('expo-file-system/legacy', () => jest.requireActual('@/platform/files/diskPhone.fixture').legacy);
jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));

const drafts = textStore('draft-');

const documents = () => `${phone.root}/documents`;
/** What lies in the documents folder, by name. */
const disk = () =>
  Object.fromEntries(
    fs.readdirSync(documents()).map((name) => [name, fs.readFileSync(`${documents()}/${name}`, 'utf8')]),
  );
const put = (name: string, text: string) => {
  fs.mkdirSync(documents(), { recursive: true });
  fs.writeFileSync(`${documents()}/${name}`, text);
};

beforeEach(() => phone.begin());
afterEach(() => fs.rmSync(phone.root, { recursive: true }));

test('each key is a file of its own, and an empty text is a text', async () => {
  const lists = textStore('offline/');
  expect(await lists.write('mine-7/a b', '')).toBe(true);
  expect(fs.readdirSync(`${documents()}/offline`)).toEqual(['mine-7_a_b.json']);
  expect(await lists.read('mine-7/a b', String)).toEqual({ state: 'there', value: '' });
  expect(await lists.read('mine-7', String)).toEqual({ state: 'missing' });
  await drafts.write('8', '');
  expect([await lists.keys(), await drafts.keys()]).toEqual([['mine-7_a_b'], ['8']]);
});

test('while a write runs, only the newest waiting text is made and written, and all wait for it', async () => {
  const made: string[] = [];
  const text = (one: string) => () => {
    made.push(one);
    return one;
  };
  const first = drafts.write('1', text('a'));
  await Promise.resolve();
  await Promise.resolve(); // the first write has begun
  const rest = ['b', 'c', 'd'].map((one) => drafts.write('1', text(one)));
  expect(await rest[0]).toBe(true);
  expect(disk()).toEqual({ 'draft-1.json': 'd' });
  expect(made).toEqual(['a', 'd']);
  expect(await Promise.all([first, ...rest])).toEqual([true, true, true, true]);
});

test('what is asked for in one order happens in that order', async () => {
  void drafts.write('2', 'old');
  void drafts.remove('2');
  void drafts.write('2', 'new');
  expect(await drafts.read('2', String)).toEqual({ state: 'there', value: 'new' });
  await drafts.remove('2');
  expect(disk()).toEqual({});
});

test('a full phone keeps the old text, and none of the new one takes up space', async () => {
  await drafts.write('3', 'old text');
  phone.isFull = true;
  expect(await drafts.write('3', 'new text')).toBe(false);
  expect(disk()).toEqual({ 'draft-3.json': 'old text' });
  phone.isFull = false;
  expect(await drafts.write('3', 'new text')).toBe(true);
});

describe('a file that cannot be read', () => {
  const asides = () =>
    Object.entries(disk()).flatMap(([name, text]) => (/unreadable/.test(name) ? text : []));

  test('is told from a missing one, and kept by the next write and by a removal', async () => {
    put('draft-4.json', '{"visits": [');
    expect(await drafts.read('4', JSON.parse)).toEqual({ state: 'unreadable' });
    expect(await drafts.read('5', JSON.parse)).toEqual({ state: 'missing' });
    await drafts.write('4', '{}');
    await drafts.write('4', '[]');
    expect(disk()['draft-4.json']).toBe('[]');
    expect(asides()).toEqual(['{"visits": [']);

    put('draft-5.json', 'x');
    await drafts.read('5', JSON.parse);
    expect(await drafts.remove('5')).toBe(true);
    expect(asides()).toContain('x');
  });

  test('may be read well a moment later, and is then no longer one', async () => {
    put('draft-6.json', '[1]');
    phone.badReads = 2;
    expect(await drafts.read('6', JSON.parse)).toEqual({ state: 'there', value: [1] });
    phone.badReads = 3;
    expect(await drafts.read('6', JSON.parse)).toEqual({ state: 'unreadable' });
    await drafts.read('6', JSON.parse);
    await drafts.write('6', '[2]');
    expect(asides()).toEqual([]);
  });

  test('killed while it makes way, the next start finds it or the new text', async () => {
    for (let step = 1; ; step++) {
      put('draft-7.json', '{');
      await drafts.read('7', JSON.parse);
      phone.switchOn(step);
      const written = await drafts.write('7', '[]');
      phone.switchOn();
      const found = await drafts.read('7', JSON.parse);
      expect([{ state: 'unreadable' }, { state: 'there', value: [] }]).toContainEqual(found);
      if (written) break;
    }
    expect(asides()).toContain('{');
  });
});

test('of the copies, those that no entry names go, but never one that was just made', async () => {
  const picked = `${phone.root}/picked.jpg`;
  fs.writeFileSync(picked, 'photo');
  const before = copyFolder('visit-files');
  await before.keep('u1-1', picked);
  await before.keep('u1-2', picked);
  fs.writeFileSync(`${documents()}/visit-files/u1-3.new`, 'pho');

  const copies = copyFolder('visit-files');
  await copies.keep('u2-1', picked);
  await copies.dropOthers(['u1-2']);
  expect(fs.readdirSync(`${documents()}/visit-files`).sort()).toEqual(['u1-2', 'u2-1']);
  expect(await copies.find('u1-1')).toBeNull();
});
