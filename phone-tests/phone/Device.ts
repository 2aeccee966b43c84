import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';

/** Of a recording or a photo: more than goes out at once. */
export const FILE_BYTES = 300_000;

/** What outlasts the app's runs. */
export class Device {
  private folder = mkdtempSync(join(tmpdir(), 'phone-'));
  /** Of the secure store. */
  readonly secrets = new Map<string, string>();
  isOnline = true;
  /** What Android asks its user about before the app may use it. */
  readonly unasked = new Set<'location' | 'microphone' | 'notifications' | 'camera'>();
  /** Addresses of files that the app handed to others. */
  readonly shared: string[] = [];
  /** What would have ended the app, or taken a page away. */
  readonly faults: string[] = [];

  constructor(readonly server: string) {
    for (const name of ['documents', 'cache/ImagePicker'])
      mkdirSync(join(this.folder, name), { recursive: true });
  }

  uriOf(name: string): string {
    return String(pathToFileURL(join(this.folder, name)));
  }

  /** Made by the recorder or the camera. */
  newFile(name: string): string {
    writeFileSync(join(this.folder, 'cache', name), Buffer.alloc(FILE_BYTES, name));
    return this.uriOf(`cache/${name}`);
  }

  throwAway() {
    rmSync(this.folder, { recursive: true });
  }
}
