import { files } from '@/platform/files';
import { readText, textStore, writeText } from './textStore';

jest.mock('@/platform/files', () => ({ files: {} }));

/** What lies on the phone, by path. */
let disk: Record<string, string>;
/** Each text that was really written, in order. */
let written: string[];
/** Whether a write, or a reading, fails. */
let broken: { write: boolean; read: boolean };

const drafts = textStore('draft-');

beforeEach(() => {
  disk = {};
  written = [];
  broken = { write: false, read: false };
  Object.assign(files, {
    async readText(path: string) {
      if (broken.read) throw new Error('bad block');
      return disk[path] ?? null;
    },
    async writeText(path: string, text: string) {
      await new Promise((resolve) => setTimeout(resolve));
      if (broken.write) throw new Error('no space left');
      written.push(text);
      disk[path] = text;
    },
    async rename(path: string, to: string) {
      if (!(path in disk)) return;
      disk[to] = disk[path] as string;
      delete disk[path];
    },
    async remove(path: string) {
      delete disk[path];
    },
  });
});

test('each key is a file of its own, and an empty text is a text', async () => {
  expect(await readText('mine-7')).toBeNull();
  expect(await writeText('mine-7/a b', '')).toBe(true);
  expect(disk).toEqual({ 'offline/mine-7_a_b.json': '' });
  expect(await readText('mine-7/a b')).toBe('');
});

test('while a write runs, only the newest waiting text is written, and all wait for it', async () => {
  const first = drafts.write('1', 'a');
  await Promise.resolve();
  await Promise.resolve(); // the first write has begun
  const rest = ['b', 'c', 'd'].map((text) => drafts.write('1', text));
  expect(await rest[0]).toBe(true);
  expect(disk['draft-1.json']).toBe('d');
  expect(written).toEqual(['a', 'd']);
  expect(await Promise.all([first, ...rest])).toEqual([true, true, true, true]);
});

test('what is asked for in one order happens in that order', async () => {
  void drafts.write('2', 'old');
  void drafts.remove('2');
  void drafts.write('2', 'new');
  expect(await drafts.read('2')).toBe('new');
  await drafts.remove('2');
  expect(disk).toEqual({});
});

test('a write answers whether its text, or a newer one, is on the phone', async () => {
  broken.write = true;
  expect(await drafts.write('3', 'a')).toBe(false);

  const failing = drafts.write('3', 'b');
  await Promise.resolve();
  await Promise.resolve();
  void drafts.write('3', 'c').then(() => {});
  setTimeout(() => {
    broken.write = false;
  });
  expect(await failing).toBe(true);
  expect(disk['draft-3.json']).toBe('c');
});

describe('a file that cannot be read', () => {
  const asides = () => Object.keys(disk).filter((path) => path.includes('unreadable'));

  test.each([
    ['the phone fails to read it', () => (broken.read = true)],
    ['its text is no JSON', () => (broken.read = false)],
  ])('%s: it is told from a missing one, and the next write keeps it', async (_, fault) => {
    disk['draft-4.json'] = '{"visits": [';
    fault();
    expect(await drafts.readAs('4', JSON.parse)).toEqual({ state: 'unreadable' });
    broken.read = false;
    expect(await drafts.readAs('5', JSON.parse)).toEqual({ state: 'missing' });

    await drafts.write('4', '{}');
    await drafts.write('4', '[]');
    expect(disk['draft-4.json']).toBe('[]');
    expect(asides().map((path) => disk[path])).toEqual(['{"visits": [']);
  });

  test('removing it keeps it too', async () => {
    disk['draft-6.json'] = 'x';
    drafts.spare('6');
    expect(await drafts.remove('6')).toBe(true);
    expect(asides()).toHaveLength(1);
  });
});

describe('a text that was loaded', () => {
  test('is answered from memory, the newest at once', async () => {
    disk['draft-7.json'] = 'kept';
    expect(() => drafts.held('7')).toThrow();
    await Promise.all([drafts.load('7'), drafts.load('8')]);
    expect([drafts.held('7'), drafts.held('8')]).toEqual(['kept', null]);
    void drafts.write('7', 'typed');
    expect(drafts.held('7')).toBe('typed');
    void drafts.remove('7');
    expect(drafts.held('7')).toBeNull();
  });

  test('is not replaced by an older one that was still being read', async () => {
    disk['draft-9.json'] = 'old';
    const loading = drafts.load('9');
    void drafts.write('9', 'new');
    await loading;
    expect(drafts.held('9')).toBe('new');
  });
});
