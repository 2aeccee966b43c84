import { files } from '@/platform/files';
import { inTurn } from './inTurn';
import { nameOfKey } from './names';

/** Copies of files that must outlive what the picker, the camera or the recorder gave. */
export interface CopyFolder {
  /** Copies a file in, in place of an older copy of that key, and answers the copy's address. */
  keep(key: string, uri: string): Promise<string>;
  /** The copy's address, or null when there is none. */
  find(key: string): Promise<string | null>;
  /** Never fails. */
  drop(key: string): Promise<void>;
  /**
   * Drops the copies that none of these keys names, whoever uses the phone: those that stayed when the app was killed.
   * What was copied since the app started stays, because its entry may not be written yet. Never fails.
   */
  dropOthers(keys: readonly string[]): Promise<void>;
}

export function copyFolder(folder: string): CopyFolder {
  const pathOf = (key: string) => `${folder}/${nameOfKey(key)}`;
  const drop = (path: string) => inTurn(path, () => files.remove(path)).catch(() => {});
  /** Copied in since the app started. */
  const young = new Set<string>();
  return {
    keep(key, uri) {
      young.add(nameOfKey(key));
      return inTurn(pathOf(key), () => files.copyIn(uri, pathOf(key)));
    },
    find: (key) => inTurn(pathOf(key), () => files.uriOf(pathOf(key))),
    drop: (key) => drop(pathOf(key)),
    async dropOthers(keys) {
      const named = new Set(keys.map(nameOfKey));
      const found = await files.list(folder).catch(() => []);
      // a copy that broke off goes with the name that it was for
      const names = new Set(found.map((name) => name.replace(/\..*$/, '')));
      const others = [...names].filter((name) => !named.has(name) && !young.has(name));
      await Promise.all(others.map((name) => drop(`${folder}/${name}`)));
    },
  };
}
