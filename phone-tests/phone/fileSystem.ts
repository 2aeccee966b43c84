import * as fs from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import type { Engine } from './Engine';
import type { ExpoClasses } from './expoClasses';

export const pathOf = (uri: string) => fileURLToPath(uri);

/** The classes of expo-file-system, on this machine's disk. */
export function fileSystem(engine: Engine, { SharedObject }: ExpoClasses) {
  const bytesOf = (buffer: Buffer) => new engine.world.Uint8Array(buffer);

  class Entry extends SharedObject {
    constructor(readonly uri: string) {
      super();
    }
    validatePath() {}
    get exists() {
      return fs.existsSync(pathOf(this.uri));
    }
    get size() {
      return this.exists ? fs.statSync(pathOf(this.uri)).size : null;
    }
    get modificationTime() {
      return this.exists ? fs.statSync(pathOf(this.uri)).mtimeMs : null;
    }
    delete() {
      fs.rmSync(pathOf(this.uri), { recursive: true });
    }
  }

  class FileSystemFileHandle extends SharedObject {
    offset = 0;
    constructor(private path: string) {
      super();
    }
    readBytes(length: number) {
      const bytes = fs.readFileSync(this.path).subarray(this.offset, this.offset + length);
      this.offset += bytes.length;
      return bytesOf(bytes);
    }
    writeBytes(bytes: Uint8Array) {
      fs.appendFileSync(this.path, bytes);
    }
    close() {}
  }

  class FileSystemFile extends Entry {
    create() {
      fs.writeFileSync(pathOf(this.uri), '');
    }
    text() {
      return engine.later(() => fs.readFileSync(pathOf(this.uri), 'utf8'));
    }
    copy(to: Entry) {
      return engine.later(() => fs.copyFileSync(pathOf(this.uri), pathOf(to.uri)));
    }
    open() {
      return new FileSystemFileHandle(pathOf(this.uri));
    }
  }

  class FileSystemDirectory extends Entry {
    create() {
      fs.mkdirSync(pathOf(this.uri), { recursive: true });
    }
    listAsRecords() {
      return fs.readdirSync(pathOf(this.uri), { withFileTypes: true }).map((entry) => ({
        isDirectory: entry.isDirectory(),
        uri: String(pathToFileURL(join(pathOf(this.uri), entry.name))),
      }));
    }
  }

  return { FileSystemFile, FileSystemDirectory, FileSystemFileHandle };
}
