import { useMemo } from 'react';
import { ApiError, itemTag, type Mode } from '@/core/client';
import { kept, textStore } from '@/core/files';
import { outbox } from '@/core/outbox';
import { errorText } from '@/core/status';
import { useUser } from '@/services/session';
import {
  addEntry,
  dropEntry,
  emptyBook,
  entriesOf,
  isSameRecord,
  markEntry,
  newEntryId,
  parseBook,
  type RecordsOutboxEntry,
} from './book';
import type { RecordReply } from './types';

export const OUTBOX_KEY = 'records-outbox-v1';

const book = kept(textStore('offline/'), OUTBOX_KEY, { empty: emptyBook, parse: parseBook });

/** Reads what waits on this phone. */
export const readRecords = book.ready;

const find = (id: string) => book.now()?.entries.find((entry) => entry.id === id);

export const recordsOutbox = outbox<RecordsOutboxEntry, RecordReply>((user) => ({
  ready: book.ready,
  queued: () => entriesOf(book.now() ?? emptyBook, user).filter(({ state }) => state === 'queued'),
  async take({ id }) {
    void book.change((all) => markEntry(all, id, { state: 'sending' }));
    return find(id);
  },
  send: ({ body }, server) => server.post<RecordReply>('/records', body),
  sent: ({ id }) => book.change((all) => dropEntry(all, id)),
  waits: ({ id }) => book.change((all) => markEntry(all, id, { state: 'queued' })),
  refused({ id }, failure) {
    const { code, data } = failure instanceof ApiError ? failure : { code: undefined, data: {} };
    const field = 'field' in data && typeof data.field === 'string' ? data.field : undefined;
    return book.change((all) =>
      markEntry(all, id, { state: 'refused', error: errorText(failure), code, field }),
    );
  },
}));

/** Sends what waits, if that may succeed; by force also while the server can't be reached. */
export const kickRecords = (force = false): void => recordsOutbox.kick(force);

export interface RecordToQueue extends Pick<RecordsOutboxEntry, 'user' | 'body' | 'form' | 'label'> {
  /** The one it was made in. */
  mode: Mode;
}

/** Keeps a record until it can be sent. Answers whether the phone holds it; if not, nothing waits. */
export async function queueRecord({ mode, ...record }: RecordToQueue): Promise<boolean> {
  const entry: RecordsOutboxEntry = {
    ...record,
    ...itemTag(mode),
    id: newEntryId(),
    at: Date.now(),
    state: 'queued',
  };
  await book.ready();
  const earlier = book.now()?.entries.find((one) => isSameRecord(one, entry));
  if (await book.change((all) => addEntry(all, entry))) return true;
  await book.change((all) => {
    if (!find(entry.id)) return all;
    return earlier ? addEntry(all, earlier) : dropEntry(all, entry.id);
  });
  return false;
}

export const dropRecord = (id: string): Promise<boolean> => book.change((all) => dropEntry(all, id));

/** An entry of that account; none when it was sent or deleted meanwhile. */
export async function queuedRecord(id: string, user: string): Promise<RecordsOutboxEntry | undefined> {
  await book.ready();
  const entry = find(id);
  return entry?.user === user ? entry : undefined;
}

/** What the signed-in user has waiting, refused entries included, the oldest first. */
export function useRecordsQueue(): readonly RecordsOutboxEntry[] {
  const { id } = useUser();
  const all = book.useNow() ?? emptyBook;
  return useMemo(() => entriesOf(all, id), [all, id]);
}
