import type { StoredUpload } from '@/core/client';

/** An uploaded file. */
export interface StoredFile {
  about: StoredUpload;
  bytes: Buffer;
  personId: string;
  /** A recorded visit or another record carries it: it can't be deleted any more. */
  inUse: boolean;
}

/** By number; a deleted file leaves null, so that its number isn't given away again. */
export type Files = Map<number, StoredFile | null>;

/** Stores a file under the next number. */
export function addFile(
  files: Files,
  personId: string,
  { name, mime, kind }: Pick<StoredUpload, 'name' | 'mime' | 'kind'>,
  bytes: Buffer,
): StoredUpload {
  const id = files.size + 1;
  const about = { id, kind, name, mime, url: `/api/v1/uploads/${id}`, size: bytes.length };
  files.set(id, { about, bytes, personId, inUse: false });
  return about;
}
