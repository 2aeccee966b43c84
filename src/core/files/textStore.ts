import { files } from '@/platform/files';
import { inTurn } from './inTurn';
import { nameOfKey } from './names';
import { patiently } from './patiently';

/** What a file holds, where it matters that "nothing yet" isn't taken for "can't be read". */
export type FoundText<T> = { state: 'there'; value: T } | { state: 'missing' | 'unreadable' };

/** A text, or what makes it when it is about to be written. */
type Text = string | (() => string | Promise<string>);

/** JSON texts that outlive the app's run, each a file of its own, read and written whole. */
export interface TextStore {
  /** Reads through `parse`; a text that it throws at counts as unreadable. Never throws. */
  read<T>(key: string, parse: (text: string) => T | Promise<T>): Promise<FoundText<T>>;
  /**
   * Never throws. Answers whether this text, or a newer one, is on the phone. While a write runs only the
   * newest of the texts that wait for it is kept, so a form may write at every keystroke.
   */
  write(key: string, text: Text): Promise<boolean>;
  /** Never throws. Answers whether the file is gone. */
  remove(key: string): Promise<boolean>;
  /** Of every file that begins so, also of one that was put aside: nothing is found under the name that it has now. */
  keys(): Promise<string[]>;
}

interface Waiting {
  text: Text;
  done: Promise<boolean>;
}

const waiting = new Map<string, Waiting>();

/** Files that the last reading failed at. They may hold somebody's work: they are never written over. */
const unreadable = new Set<string>();

/** Where a new text waits while an unreadable file makes way for it. */
const nextOf = (path: string) => `${path}.next`;

const putAside = (path: string) => files.rename(path, `${path}.unreadable-${Date.now()}`);

const textOf = (path: string) => patiently(() => files.readText(path));

async function find(path: string): Promise<string | null> {
  const text = await textOf(path);
  if (text !== null) return text;
  // the app was killed after the unreadable file had made way
  await files.rename(nextOf(path), path);
  return textOf(path);
}

const read = <T>(path: string, parse: (text: string) => T | Promise<T>): Promise<FoundText<T>> =>
  inTurn(path, async () => {
    try {
      const text = await find(path);
      const found: FoundText<T> =
        text === null ? { state: 'missing' } : { state: 'there', value: await parse(text) };
      unreadable.delete(path);
      return found;
    } catch {
      unreadable.add(path);
      return { state: 'unreadable' };
    }
  });

async function put(path: string, text: string) {
  if (!unreadable.has(path)) return files.writeText(path, text);
  await files.writeText(nextOf(path), text);
  await putAside(path);
  await files.rename(nextOf(path), path);
  unreadable.delete(path);
}

function write(path: string, text: Text): Promise<boolean> {
  const next = waiting.get(path);
  if (next) {
    next.text = text;
    return next.done;
  }
  const own = { text } as Waiting;
  own.done = inTurn(path, async () => {
    if (waiting.get(path) === own) waiting.delete(path);
    await put(path, typeof own.text === 'string' ? own.text : await own.text());
    return true;
  }).catch(() => waiting.get(path)?.done ?? false);
  waiting.set(path, own);
  return own.done;
}

function remove(path: string): Promise<boolean> {
  waiting.delete(path); // a text written from now on comes after this
  return inTurn(path, async () => {
    await files.remove(nextOf(path));
    if (unreadable.has(path)) await putAside(path);
    else await files.remove(path);
    unreadable.delete(path);
    return true;
  }).catch(() => false);
}

/**
 * The texts whose files begin with `prefix`, folders included: "offline/" is a folder of its own, "draft-"
 * the beginning of a name in the documents folder.
 */
export function textStore(prefix: string): TextStore {
  const pathOf = (key: string) => `${prefix}${nameOfKey(key)}.json`;
  return {
    read: (key, parse) => read(pathOf(key), parse),
    write: (key, text) => write(pathOf(key), text),
    remove: (key) => remove(pathOf(key)),
    async keys() {
      const begin = prefix.lastIndexOf('/') + 1;
      const names = await files.list(prefix.slice(0, begin));
      return names
        .filter((name) => name.startsWith(prefix.slice(begin)))
        .map((name) => name.slice(prefix.length - begin).replace(/\.json$/, ''));
    },
  };
}
