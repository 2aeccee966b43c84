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
}

export function copyFolder(folder: string): CopyFolder {
  const pathOf = (key: string) => `${folder}/${nameOfKey(key)}`;
  return {
    keep: (key, uri) => inTurn(pathOf(key), () => files.copyIn(uri, pathOf(key))),
    find: (key) => inTurn(pathOf(key), () => files.uriOf(pathOf(key))),
    drop: (key) => inTurn(pathOf(key), () => files.remove(pathOf(key))).catch(() => {}),
  };
}
