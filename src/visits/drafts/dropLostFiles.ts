import { textStore } from '@/core/files';
import { dropOtherFiles } from './keptFiles';
import { parseBook } from './storedBook';

/** Kept beside the books, under names that begin like theirs. */
const isBook = (key: string) => !key.startsWith('answers-');

/**
 * Copies stay behind when the app is killed between a visit's end and theirs. Everybody who uses the phone has copies in
 * the same folder, so all books are asked; while one of them can't be read, all copies stay. Never fails.
 */
export async function dropLostFiles(): Promise<void> {
  const store = textStore('visit-draft-');
  const keys = await store.keys().catch(() => null);
  const books = await Promise.all((keys ?? []).filter(isBook).map((key) => store.read(key, parseBook)));
  const visits = books.flatMap((book) => (book.state === 'there' ? book.value.entries : []));
  const isSure = keys !== null && books.every(({ state }) => state === 'there');
  const files = visits.flatMap(({ s }) => [...s.clips, ...s.atts, ...s.ownFiles]);
  if (isSure) await dropOtherFiles(files.map(({ key }) => key));
}
