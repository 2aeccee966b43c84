import type { ModeTag } from '@/core/client';
import { isRecord } from '@/records/definitions';
import type { LeftFile } from '@/services/away';
import type { RecordFormState, RecordPayload } from '../types';

/** A record that waits on the phone, or came back refused. */
export interface RecordsOutboxEntry extends ModeTag {
  id: string;
  /** The account that made it: no other one sees or sends it. */
  user: string;
  /** When it was queued, in ms. */
  at: number;
  state: 'queued' | 'sending' | 'refused';
  /** It has gone out and no answer of the server came: it may be stored. */
  asked?: true;
  /** Goes out as it is. */
  body: RecordPayload;
  /** For opening it again. */
  form?: RecordFormState;
  /** Names it in messages; may be empty. */
  label: string;
  /** Why the server refused it, and the field that this is about. */
  error?: string;
  code?: string;
  field?: string;
  /** Of a form that the phone may have ended with the app. */
  files?: readonly LeftFile[];
  /** The field for which a camera was open then, and since when. */
  camera?: { field: string; at: number };
}

/** Of everybody who has used this phone, in the order in which they came. */
export interface RecordsOutboxBook {
  v: 1;
  entries: readonly RecordsOutboxEntry[];
}

export const emptyBook: RecordsOutboxBook = { v: 1, entries: [] };

const text = (value: unknown) => (typeof value === 'string' ? value : undefined);

const leftFile = (kept: unknown): LeftFile[] => {
  const { key, field, name, mime } = isRecord(kept) ? kept : {};
  return typeof key === 'string' && typeof field === 'string'
    ? [{ key, field, name: text(name) ?? '', mime: text(mime) ?? '' }]
    : [];
};

/** What was being sent when the app ended goes out again: the server knows it by its id. */
function cleanEntry(kept: unknown): RecordsOutboxEntry | undefined {
  const { id, user, at, state, asked, body, form, label, error, code, field, as, files, camera } = isRecord(
    kept,
  )
    ? kept
    : {};
  if (typeof id !== 'string' || typeof user !== 'string' || !isRecord(body)) return undefined;
  if (typeof body.type !== 'string' || typeof body.client_id !== 'string') return undefined;
  return {
    id,
    user,
    at: typeof at === 'number' ? at : 0,
    state: state === 'refused' ? 'refused' : 'queued',
    body: body as unknown as RecordPayload,
    form: isRecord(form) ? (form as unknown as RecordFormState) : undefined,
    label: text(label) ?? '',
    error: text(error),
    code: text(code),
    field: text(field),
    ...(as === 'rep' && { as }),
    ...(Array.isArray(files) && { files: files.flatMap(leftFile) }),
    ...(isRecord(camera) && { camera: { field: String(camera.field), at: Number(camera.at) } }),
    ...((asked === true || state === 'sending') && { asked: true }),
  };
}

/** Throws at a text that is no book: it may still hold somebody's work. */
export function parseBook(kept: string): RecordsOutboxBook {
  const book: unknown = JSON.parse(kept);
  if (!isRecord(book) || !Array.isArray(book.entries)) throw new Error('no book of records');
  return { v: 1, entries: book.entries.flatMap((entry) => cleanEntry(entry) ?? []) };
}

export const isSameRecord = (a: RecordsOutboxEntry, b: RecordsOutboxEntry) =>
  a.user === b.user && a.body.client_id === b.body.client_id;

/** In place of an earlier entry of the same record. */
export const addEntry = (book: RecordsOutboxBook, entry: RecordsOutboxEntry): RecordsOutboxBook => ({
  ...book,
  entries: [...book.entries.filter((one) => !isSameRecord(one, entry)), entry],
});

export const dropEntry = (book: RecordsOutboxBook, id: string): RecordsOutboxBook => ({
  ...book,
  entries: book.entries.filter((entry) => entry.id !== id),
});

/** An account's entries, the oldest first. */
export const entriesOf = (book: RecordsOutboxBook, user: string): RecordsOutboxEntry[] =>
  book.entries.filter((entry) => entry.user === user).sort((a, b) => a.at - b.at);

/** Nothing happens when it was deleted meanwhile. */
export const markEntry = (
  book: RecordsOutboxBook,
  id: string,
  change: Partial<Omit<RecordsOutboxEntry, 'id' | 'user' | 'body'>>,
): RecordsOutboxBook => ({
  ...book,
  entries: book.entries.map((entry) => (entry.id === id ? { ...entry, ...change } : entry)),
});
