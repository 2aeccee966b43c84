import {
  ApiError,
  api,
  isOffline,
  type Mode,
  meansWait,
  type StoredUpload,
  sessionNumber,
  uploadFile,
} from '@/core/client';
import { errorText } from '@/core/status';
import type { LocalFile } from '@/platform/files/types';
import type { CustomerRef } from '@/services/customers';
import { dropFile, keptFile } from '@/visits/drafts';
import type { AttItem, ClipItem, FileKind, VisitFormState } from '@/visits/state';
import { showProgress, tellHolder } from '../controller/visitForm';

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

/** For whom a file is sent. */
export interface Terms {
  user: string;
  customer: CustomerRef;
  /** The mode and session in which the rep asked for it. */
  mode: Mode;
  session: number;
}

/** The visit is written with the upload's id before the copy goes: an app killed in between would have neither. */
async function settle(key: string, { user, mode, session }: Terms, upload: StoredUpload) {
  const held = await tellHolder(user, key, { type: 'uploadDone', key, r: upload });
  forgetSource(key);
  if (held === 'gone')
    api
      .with({ as: mode, session })
      .delete(`/uploads/${upload.id}`)
      .catch(() => {});
  if (held) await dropFile(key);
  return held === 'gone' ? undefined : upload;
}

async function send(key: string, terms: Terms): Promise<StoredUpload | undefined> {
  const { user, customer, mode, session } = terms;
  const source = sources.get(key);
  if (!source) return undefined;
  const { file, kind, hasCopy } = source;
  const waits = () => tellHolder(user, key, { type: 'uploadWaiting', key, mime: file.mime });
  const progress = (share: number) => showProgress(user, key, share);

  if (hasCopy && isOffline()) return void (await waits());
  let upload: StoredUpload;
  try {
    upload = await uploadFile(file, customer, kind === 'voice' ? 'voice' : '', progress, mode, session);
  } catch (failure) {
    // anything else than an answer, or none, means that the file can't be read
    const isAnswer = failure instanceof ApiError;
    if (isAnswer && hasCopy && meansWait(failure)) return void (await waits());
    const error = isAnswer ? errorText(failure) : FILE_GONE;
    return void (await tellHolder(user, key, { type: 'uploadFailed', key, error }));
  }
  return settle(key, terms, upload);
}

/** Sends a file, or waits for the upload that is under way. Gives nothing when it didn't arrive. */
export function sendFile(key: string, terms: Terms): Promise<StoredUpload | undefined> {
  const known = running.get(key);
  if (known) return known;
  const own = send(key, terms).finally(() => running.delete(key));
  running.set(key, own);
  return own;
}

export const termsOf = (user: string, customer: CustomerRef, mode: Mode): Terms => ({
  user,
  customer,
  mode,
  session: sessionNumber(),
});
