import { files } from '@/platform/files';
import { inTurn } from './inTurn';
import { nameOfKey } from './names';

/** What a file holds, where it matters that "nothing yet" isn't taken for "can't be read". */
export type Found<T> = { state: 'there'; value: T } | { state: 'missing' | 'unreadable' };

/** JSON texts that outlive the app's run, each a file of its own, read and written whole. */
export interface TextStore {
  /** Null when there is none, or when it can't be read. */
  read(key: string): Promise<string | null>;
  /** Reads through `parse`; a text that it throws at counts as unreadable. */
  readAs<T>(key: string, parse: (text: string) => T): Promise<Found<T>>;
  /**
   * Never throws. Answers whether this text, or a newer one, is on the phone. While a write runs only the
   * newest of the texts that wait for it is kept, so a form may write at every keystroke.
   */
  write(key: string, text: string): Promise<boolean>;
  /** Never throws. Answers whether the file is gone. */
  remove(key: string): Promise<boolean>;
  /** For what a screen needs at once: read it before the screen is drawn. From then on `held` has it. */
  load(key: string): Promise<void>;
  /** The newest text, from memory, of a key that was loaded. */
  held(key: string): string | null;
  /** For a text that turned out to be unusable: the next write keeps it under another name. */
  spare(key: string): void;
}

interface Waiting {
  text: string;
  done: Promise<boolean>;
}

interface Loaded {
  /** Undefined while the file is still being read. */
  text?: string | null;
  done: Promise<void>;
}

const waiting = new Map<string, Waiting>();
const memory = new Map<string, Loaded>();
const unreadable = new Set<string>();

function hold(path: string, text: string | null) {
  const loaded = memory.get(path);
  if (loaded) loaded.text = text;
}

/** What can't be read may still hold somebody's work: it is never written over. */
async function putAside(path: string) {
  if (!unreadable.has(path)) return;
  await files.rename(path, `${path}.unreadable-${Date.now()}`);
  unreadable.delete(path);
}

async function find(path: string): Promise<Found<string>> {
  try {
    const text = await inTurn(path, () => files.readText(path));
    return text === null ? { state: 'missing' } : { state: 'there', value: text };
  } catch {
    unreadable.add(path);
    return { state: 'unreadable' };
  }
}

function write(path: string, text: string): Promise<boolean> {
  hold(path, text);
  const next = waiting.get(path);
  if (next) {
    next.text = text;
    return next.done;
  }
  const own = { text } as Waiting;
  own.done = inTurn(path, async () => {
    if (waiting.get(path) === own) waiting.delete(path);
    await putAside(path);
    await files.writeText(path, own.text);
    return true;
  }).catch(() => waiting.get(path)?.done ?? false);
  waiting.set(path, own);
  return own.done;
}

function remove(path: string): Promise<boolean> {
  hold(path, null);
  waiting.delete(path); // a text written from now on comes after this
  return inTurn(path, async () => {
    await putAside(path);
    await files.remove(path);
    return true;
  }).catch(() => false);
}

function load(path: string): Promise<void> {
  const known = memory.get(path);
  if (known) return known.done;
  const loaded = {} as Loaded;
  memory.set(path, loaded);
  loaded.done = find(path).then((found) => {
    // what was written meanwhile is newer
    if (loaded.text === undefined) loaded.text = found.state === 'there' ? found.value : null;
  });
  return loaded.done;
}

/**
 * The texts whose files begin with `prefix`, folders included: "offline/" is a folder of its own, "draft-"
 * the beginning of a name in the documents folder.
 */
export function textStore(prefix: string): TextStore {
  const pathOf = (key: string) => `${prefix}${nameOfKey(key)}.json`;
  return {
    async read(key) {
      const found = await find(pathOf(key));
      return found.state === 'there' ? found.value : null;
    },
    async readAs(key, parse) {
      const found = await find(pathOf(key));
      if (found.state !== 'there') return found;
      try {
        return { state: 'there', value: parse(found.value) };
      } catch {
        unreadable.add(pathOf(key));
        return { state: 'unreadable' };
      }
    },
    write: (key, text) => write(pathOf(key), text),
    remove: (key) => remove(pathOf(key)),
    load: (key) => load(pathOf(key)),
    held(key) {
      const text = memory.get(pathOf(key))?.text;
      if (text === undefined) throw new Error(`${pathOf(key)} was not loaded`);
      return text;
    },
    spare(key) {
      unreadable.add(pathOf(key));
    },
  };
}

/** What the app keeps of the server: definitions, queued records, customer lists. */
export const { read: readText, write: writeText } = textStore('offline/');
