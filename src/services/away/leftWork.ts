import { serverNow, serverTime } from '@/core/client';
import { copyFolder, kept, textStore } from '@/core/files';
import type { LocalFile } from '@/platform/files/types';
import { type FoundFile, type LeftForm, leftFilesIn } from './leftFiles';

/** What somebody was typing when the app was put away. */
export interface LeftWork extends LeftForm {
  /** Nobody else gets it. */
  user: string;
  /** The work and its subject, such as "hold-17". */
  name: string;
  /** When that was by the server's clock, in ms: the phone's may be put right meanwhile. */
  serverAt?: number;
  /** Plain values, as the form gave them. */
  typed: unknown;
}

interface Book {
  entries: readonly LeftWork[];
}

/** Its subject may never be opened again, or take this work no more. */
const LONGEST_MS = 3 * 24 * 3_600_000;

const book = kept<Book>(textStore('offline/'), 'left-work-v1', {
  empty: { entries: [] },
  parse(text) {
    const { entries } = JSON.parse(text);
    if (!Array.isArray(entries)) throw new Error('no book of work');
    return { entries };
  },
  isEmpty: ({ entries }) => entries.length === 0,
});
const files = leftFilesIn(book, copyFolder('record-work-files'));

const without = (all: Book, isGone: (entry: LeftWork) => boolean): Book =>
  all.entries.some(isGone) ? { entries: all.entries.filter((entry) => !isGone(entry)) } : all;

async function read() {
  await book.ready();
  void dropOld();
  await files.addPhotos();
  await files.dropOthers();
}

async function dropOld() {
  const now = await serverTime();
  const isOld = ({ serverAt = now }: LeftWork) => now - serverAt > LONGEST_MS;
  const isUndated = ({ serverAt }: LeftWork) => serverAt === undefined;
  if (!book.now()?.entries.some((entry) => isOld(entry) || isUndated(entry))) return;
  // nobody knows how old the undated ones are: their time begins now
  await book.change((all) => ({
    entries: without(all, isOld).entries.map((entry) => ({ ...entry, serverAt: entry.serverAt ?? now })),
  }));
}

let reading: Promise<void> | undefined;

/** Reads what was left, and adds the photo behind whose camera the phone ended the app. Once for each run of the app. */
export function readLeftWork(): Promise<void> {
  reading ??= read();
  return reading;
}

/** Beside what was left of the same work before: a link may have opened its page once more. */
export const keepWork = (work: Omit<LeftWork, 'serverAt'>): Promise<boolean> =>
  book.change(({ entries }) => ({ entries: [...entries, { ...work, serverAt: serverNow() }] }));

export const keepWorkFile = (id: string, field: string, n: number, file: LocalFile): Promise<boolean> =>
  files.keep(id, field, n, file);

export const dropWork = (id: string): Promise<boolean> =>
  book.change((all) => without(all, (entry) => entry.id === id));

/** The user is back at that work, or has left it: nothing needs the copies of its files any more. */
export async function endWork(id: string): Promise<void> {
  if (await dropWork(id)) await files.dropOf(id);
}

/** What was last left of that work, with its files. Whoever goes on with it takes it: then nobody else does. */
export async function findWork(
  user: string,
  name: string,
): Promise<{ work: LeftWork; files: FoundFile[]; take: () => boolean } | undefined> {
  await readLeftWork();
  const work = book.now()?.entries.findLast((entry) => entry.user === user && entry.name === name);
  if (!work) return undefined;
  const take = () => {
    const isThere = book.now()?.entries.some(({ id }) => id === work.id) ?? false;
    if (isThere) void dropWork(work.id);
    return isThere;
  };
  return { work, files: await files.of(work), take };
}
