import * as fs from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** For tests: a phone's storage on this machine's disk. Killed in a step, it leaves that step half done. */
export const phone = {
  root: '',
  steps: 0,
  killedIn: Number.POSITIVE_INFINITY,
  /** What is written breaks off in the middle. */
  isFull: false,
  /** How many times it will fail to read a text. */
  badReads: 0,
  /** An empty phone. */
  begin() {
    phone.root = fs.mkdtempSync(join(tmpdir(), 'phone-'));
    fs.mkdirSync(join(phone.root, 'cache'));
    phone.switchOn();
  },
  switchOn(killedIn = Number.POSITIVE_INFINITY) {
    Object.assign(phone, { steps: 0, killedIn, isFull: false, badReads: 0 });
  },
};

/** Whatever outlasts the app's end: killed in it, only its half is done. */
export function step(all: () => void, half = () => {}) {
  phone.steps += 1;
  if (phone.steps === phone.killedIn) half();
  if (phone.steps >= phone.killedIn) throw new Error('killed');
  all();
}

function write(path: string, content: string | Uint8Array) {
  const half = () => fs.writeFileSync(path, content.slice(0, content.length / 2));
  step(() => {
    if (!phone.isFull) return fs.writeFileSync(path, content);
    half();
    throw new Error('no space left');
  }, half);
}

class File {
  readonly uri: string;
  constructor(...parts: (string | File)[]) {
    this.uri = join(...parts.map((part) => (typeof part === 'string' ? part : part.uri)));
  }
  get exists() {
    return fs.existsSync(this.uri);
  }
  get size() {
    return this.exists ? fs.statSync(this.uri).size : null;
  }
  get modificationTime() {
    return this.exists ? fs.statSync(this.uri).mtimeMs : null;
  }
  get parentDirectory() {
    return { create: () => step(() => fs.mkdirSync(join(this.uri, '..'), { recursive: true })) };
  }
  create() {
    write(this.uri, '');
  }
  async text() {
    phone.badReads -= 1;
    if (phone.badReads >= 0) throw new Error('bad block');
    return fs.readFileSync(this.uri, 'utf8');
  }
  async copy(to: File) {
    write(to.uri, fs.readFileSync(this.uri));
  }
  delete() {
    step(() => fs.rmSync(this.uri));
  }
  open() {
    const handle = {
      offset: 0,
      readBytes: (length: number) =>
        new Uint8Array(fs.readFileSync(this.uri).subarray(handle.offset, handle.offset + length)),
      writeBytes: (bytes: Uint8Array) => fs.appendFileSync(this.uri, bytes),
      close() {},
    };
    return handle;
  }
}

class Directory extends File {
  list() {
    return fs.readdirSync(this.uri).map((name) => Object.assign(new File(this.uri, name), { name }));
  }
}

/** In place of expo-file-system. */
export const fileSystem = {
  File,
  Directory,
  FileMode: {},
  Paths: {
    get document() {
      return new File(phone.root, 'documents');
    },
    get cache() {
      return new File(phone.root, 'cache');
    },
  },
};

/** In place of expo-file-system/legacy. */
export const legacy = {
  writeAsStringAsync: async (uri: string, text: string) => write(uri, text),
  moveAsync: async ({ from, to }: { from: string; to: string }) => step(() => fs.renameSync(from, to)),
};
