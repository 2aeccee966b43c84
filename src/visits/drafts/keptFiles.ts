import { copyFolder } from '@/core/files';
import type { LocalFile } from '@/platform/files/types';

/** A report's files lie here until the server has them: what a picker or the recorder gave may go at any time. */
const copies = copyFolder('visit-files');

/** Copies a file in under its key, and answers the copy. Rejects when there is no room. */
export const keepFile = async (key: string, file: LocalFile): Promise<LocalFile> => ({
  ...file,
  uri: await copies.keep(key, file.uri),
});

/** The copy under that key; null when there is none. */
export async function keptFile(
  key: string,
  { name, mime = 'application/octet-stream' }: { name: string; mime?: string },
): Promise<LocalFile | null> {
  const uri = await copies.find(key).catch(() => null);
  return uri === null ? null : { uri, name, mime };
}

/** Never fails. */
export const dropFile = copies.drop;

/** Drops every copy that none of these keys names, but for those made since the app started. Never fails. */
export const dropOtherFiles = copies.dropOthers;
