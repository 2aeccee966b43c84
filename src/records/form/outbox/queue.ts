import { useMemo } from 'react';
import { ApiError, itemTag, type Mode, noAnswer, sessionNumber } from '@/core/client';
import { kept, type TextStore, textStore } from '@/core/files';
import { type OutboxRules, outbox } from '@/core/outbox';
import { errorText } from '@/core/status';
import { leftFilesIn, newEntryId } from '@/services/away';
import { useUser } from '@/services/session';
import {
  addEntry,
  dropEntry,
  emptyBook,
  entriesOf,
  isSameRecord,
  markEntry,
  parseBook,
  type RecordsOutboxEntry,
} from './book';
import type { RecordReply } from './types';

export const OUTBOX_KEY = 'records-outbox-v1';

export const NOT_DELETED = 'حذف روی گوشی ذخیره نشد؛ فضای گوشی را بررسی کنید و دوباره «حذف» را بزنید.';

export interface RecordToQueue
  extends Pick<RecordsOutboxEntry, 'user' | 'body' | 'form' | 'label' | 'error' | 'code' | 'camera'> {
  /** The one it was made in. */
  mode: Mode;
}

export interface QueuedRecord {
  id: string;
  /** Once it is written: whether the phone holds it. If not, it waits for as long as the app runs. */
  isKept: Promise<boolean>;
  /**
   * Takes it out again; what the server had refused of the same record is there again. Answers false when it is on its
   * way by now.
   */
  undo(): Promise<boolean>;
}

/** Marks a form that was never sent. */
export const CUT_OFF = 'cut-off';

/** The records that wait on this phone, and how they are sent. */
export function recordsIn(store: TextStore) {
  const book = kept(store, OUTBOX_KEY, { empty: emptyBook, parse: parseBook });
  const find = (id: string) => book.now()?.entries.find((entry) => entry.id === id);
  /** Those that were cut off in this session are still open: they go back to their forms. By their ids, in which one. */
  const onForms = new Map<string, number>();

  const waitingOf = (user: string): OutboxRules<RecordsOutboxEntry, RecordReply> => ({
    ready: book.ready,
    queued: () => entriesOf(book.now() ?? emptyBook, user).filter(({ state }) => state === 'queued'),
    find,
    async take({ id }) {
      if (find(id)?.state !== 'queued') return undefined;
      // written before it goes out: one that was just saved may not be on the phone yet
      await book.change((all) => markEntry(all, id, { state: 'sending' }));
      return find(id);
    },
    async send({ body }, server) {
      const reply = await server.post<Partial<RecordReply>>('/records', body);
      // a gateway's page: the record stays, and the server knows it by its id if it did arrive
      if (typeof reply.message !== 'string') throw noAnswer('unreachable');
      return reply as RecordReply;
    },
    sent: ({ id }) => book.change((all) => dropEntry(all, id)),
    waits: ({ id }, _failure, asked) =>
      book.change((all) => markEntry(all, id, { state: 'queued', ...(asked && { asked }) })),
    refused({ id }, failure) {
      const { code, data } = failure instanceof ApiError ? failure : { code: undefined, data: {} };
      const field = 'field' in data && typeof data.field === 'string' ? data.field : undefined;
      return book.change((all) =>
        markEntry(all, id, { state: 'refused', asked: undefined, error: errorText(failure), code, field }),
      );
    },
  });

  return {
    ready: book.ready,
    useBook: book.useNow,
    find,
    isOnForm: (id: string) => onForms.get(id) === sessionNumber(),
    entries: (user: string) => entriesOf(book.now() ?? emptyBook, user),
    outbox: outbox(waitingOf),
    files: leftFilesIn(book),

    /**
     * Queues a record. Who wants its answer sends it at once: a run may take it before it is written. One with an error
     * stays until somebody mends it.
     */
    async queue({ mode, ...record }: RecordToQueue): Promise<QueuedRecord> {
      const entry: RecordsOutboxEntry = {
        ...record,
        ...itemTag(mode),
        id: newEntryId(),
        at: Date.now(),
        state: record.error ? 'refused' : 'queued',
      };
      if (entry.code === CUT_OFF) onForms.set(entry.id, sessionNumber());
      await book.ready();
      const earlier = book.now()?.entries.find((one) => isSameRecord(one, entry));
      return {
        id: entry.id,
        isKept: book.change((all) => addEntry(all, entry)),
        async undo() {
          const state = find(entry.id)?.state;
          if (state === 'sending') return false;
          if (state)
            await book.change((all) => (earlier ? addEntry(all, earlier) : dropEntry(all, entry.id)));
          return true;
        },
      };
    },

    /** Answers whether that is written. If not, the record stays: at the next start it would be there again. */
    async drop(id: string): Promise<boolean> {
      const entry = find(id);
      const isGone = await book.change((all) => dropEntry(all, id));
      if (entry && !isGone) await book.change((all) => addEntry(all, entry));
      return isGone;
    },
  };
}

const records = recordsIn(textStore('offline/'));

/** Reads what waits on this phone. */
export async function readRecords(): Promise<void> {
  await records.ready();
  await records.files.addPhotos();
}
export const keepFormFile = records.files.keep;
export const dropFormFiles = records.files.dropOf;
export const dropLostFormFiles = records.files.dropOthers;
export const recordsOutbox = records.outbox;
export const queueRecord = records.queue;
export const dropRecord = records.drop;

/** Sends what waits, if that may succeed; by force also while the server can't be reached. */
export const kickRecords = (force = false): void => recordsOutbox.kick(force);

/** An entry of that account; none when it was sent or deleted meanwhile. */
export async function queuedRecord(id: string, user: string): Promise<RecordsOutboxEntry | undefined> {
  await records.ready();
  const entry = records.find(id);
  return entry?.user === user ? entry : undefined;
}

/** It goes out by itself: the server may have it at any moment. */
export const isGoingOut = (user: string, clientId: string): boolean =>
  records.entries(user).some(({ body, state }) => body.client_id === clientId && state !== 'refused');

/** What an account has waiting, for who can't do with less than all of it. */
export async function queuedRecords(user: string): Promise<readonly RecordsOutboxEntry[]> {
  await records.ready();
  return records.entries(user);
}

/** What the signed-in user has waiting, refused entries included, the oldest first. */
export function useRecordsQueue(): readonly RecordsOutboxEntry[] {
  const { id } = useUser();
  const all = records.useBook() ?? emptyBook;
  return useMemo(() => entriesOf(all, id).filter((entry) => !records.isOnForm(entry.id)), [all, id]);
}
