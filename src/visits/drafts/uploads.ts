import {
  ApiError,
  api,
  type Mode,
  meansWait,
  type StoredUpload,
  sessionNumber,
  uploadFile,
} from '@/core/client';
import { errorText } from '@/core/status';
import type { LocalFile } from '@/platform/files/types';
import type { CustomerRef } from '@/services/customers';
import {
  type AttItem,
  type ClipItem,
  type FileKind,
  type VisitFormState,
  waitingItems,
} from '@/visits/state';
import { drafts } from './book';
import { showProgress, tellHolder } from './holder';
import { dropFile, keptFile } from './keptFiles';

export const FILE_GONE = 'فایل دیگر در دسترس نیست؛ آن را حذف و دوباره انتخاب کنید.';

/** What is sent for a file of a report: its copy on the phone, or without one what was picked. */
export interface Source {
  file: LocalFile;
  kind: FileKind;
  hasCopy: boolean;
}

/** Of the files that aren't on the server yet, by key. They outlive the form: an upload belongs to its file. */
const sources = new Map<string, Source>();
const running = new Map<string, Promise<StoredUpload | undefined>>();

/** Whether a file can wait on the phone. */
export const hasCopy = (key: string): boolean => sources.get(key)?.hasCopy ?? true;

export const isAtHand = (key: string): boolean => sources.has(key);

export const addSource = (key: string, source: Source) => void sources.set(key, source);

export const forgetSource = (key: string) => void sources.delete(key);

/** Finds what can be sent for a file of the visit, also after the app was closed. Answers false when it is gone. */
export async function findSource(s: VisitFormState, item: ClipItem | AttItem): Promise<boolean> {
  if (sources.has(item.key)) return true;
  const copy = await keptFile(item.key, item);
  if (!copy) return false;
  const kind = s.clips.some(({ key }) => key === item.key) ? 'voice' : (item as AttItem).kind;
  addSource(item.key, { file: copy, kind, hasCopy: true });
  return true;
}

/** The app may have been closed before a file was copied: it stands in its visit as failed, with its name. */
export async function failLostFiles(user: string, s: VisitFormState): Promise<void> {
  for (const item of waitingItems(s)) {
    const { key, status } = item;
    if (status === 'waiting' && !(await findSource(s, item)))
      await tellHolder(user, key, { type: 'uploadFailed', key, error: FILE_GONE });
  }
}

/** For whom a file is sent. */
export interface Terms {
  user: string;
  customer: CustomerRef;
  /** The mode and session in which the rep asked for it. */
  mode: Mode;
  session: number;
}

async function send(key: string, terms: Terms, book: typeof drafts): Promise<StoredUpload | undefined> {
  const { user, customer, mode, session } = terms;
  const source = sources.get(key);
  if (!source) throw new ApiError(422, FILE_GONE);
  const { file, kind } = source;
  let upload: StoredUpload;
  try {
    const progress = (share: number) => showProgress(user, key, share);
    upload = await uploadFile(file, customer, kind === 'voice' ? 'voice' : '', progress, mode, session);
  } catch (cause) {
    // anything else than an answer, or none, means that the file can't be read
    const failure = cause instanceof ApiError ? cause : new ApiError(422, FILE_GONE);
    const waits = source.hasCopy && meansWait(failure);
    await tellHolder(
      user,
      key,
      waits
        ? { type: 'uploadWaiting', key, mime: file.mime }
        : { type: 'uploadFailed', key, error: errorText(failure) },
      book,
    );
    throw failure;
  }
  // the visit is written with the upload's id before the copy goes: an app killed in between would have neither
  const held = await tellHolder(user, key, { type: 'uploadDone', key, r: upload }, book);
  forgetSource(key);
  if (held === 'gone')
    api
      .with({ as: mode, session })
      .delete(`/uploads/${upload.id}`)
      .catch(() => {});
  if (held) await dropFile(key);
  return held === 'gone' ? undefined : upload;
}

/**
 * Sends a file, or waits for the upload that is under way, whoever began it. Rejects when it didn't arrive: its visit
 * says so by then.
 */
export function sendFile(key: string, terms: Terms, book = drafts): Promise<StoredUpload | undefined> {
  const known = running.get(key);
  if (known) return known;
  const own = send(key, terms, book).finally(() => running.delete(key));
  running.set(key, own);
  return own;
}

export const termsOf = (user: string, customer: CustomerRef, mode: Mode): Terms => ({
  user,
  customer,
  mode,
  session: sessionNumber(),
});
