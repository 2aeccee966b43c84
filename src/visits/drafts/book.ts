import { itemTag, type Mode } from '@/core/client';
import { keptEach, type TextStore, textStore } from '@/core/files';
import { hasReport, holdsFile, reducer, type VisitFormAction, type VisitFormState } from '@/visits/state';
import { dropFile } from './keptFiles';
import { fixCheckin, type IsAtHand, openedVisit } from './openedVisit';
import { parseBook } from './storedBook';
import type { DraftEntry, DraftsBook } from './types';

const MINUTE_MS = 60_000;
/** A draft is thrown away after so long; a visit that was recorded never is. */
const DRAFT_MS = 12 * 60 * MINUTE_MS;
/** A draft that is opened later than this didn't end just now. */
const JUST_NOW_MS = 30 * MINUTE_MS;

const EMPTY: DraftsBook = { v: 2, current: null, entries: [] };

const without = (book: DraftsBook, id: string): DraftsBook => ({
  ...book,
  current: book.current === id ? null : book.current,
  entries: book.entries.filter((entry) => entry.id !== id),
});

const filesOf = ({ s }: DraftEntry) => [...s.clips, ...s.atts];

/** A visit that the form goes on with. */
export interface OpenedDraft {
  id: string;
  s: VisitFormState;
  lost: number;
  at: number;
  error?: string;
}

/** Every visit on the phone that the server doesn't have yet: a book for each user. */
export function draftsIn(store: TextStore, drop: (key: string) => Promise<void>) {
  const bookOf = keptEach<DraftsBook>(store, {
    empty: EMPTY,
    parse: parseBook,
    isEmpty: ({ entries }) => entries.length === 0,
  });
  /** Gone in this run of the app: what still goes on for one of them must not bring it back. */
  const removed = new Set<string>();
  const markOf = (user: string, id: string) => `${user} ${id}`;

  const entriesOf = (user: string) => bookOf(user).now()?.entries ?? [];
  const find = (user: string, id: string | null | undefined) =>
    entriesOf(user).find((entry) => entry.id === id);

  const patch = (user: string, id: string, change: (entry: DraftEntry) => DraftEntry) =>
    bookOf(user).change((book) => {
      const entry = book.entries.find((one) => one.id === id);
      const next = entry && change(entry);
      if (!next || next === entry) return book;
      return { ...book, entries: book.entries.map((one) => (one === entry ? next : one)) };
    });

  /** The copies go last: an app killed in between would have neither the visit nor its recordings. */
  async function takeOut(user: string, entries: readonly DraftEntry[]) {
    const isWritten = await bookOf(user).change((book) =>
      entries.reduce((left, { id }) => without(left, id), book),
    );
    if (isWritten) await Promise.all(entries.flatMap(filesOf).map(({ key }) => drop(key)));
  }

  const isExpired = ({ state, at, s }: DraftEntry) =>
    state === 'draft' && !s.offline && Date.now() - at > DRAFT_MS;

  return {
    /** Reads a user's book. Until then nothing is known, kept or sent. */
    async ready(user: string): Promise<void> {
      const isFirst = bookOf(user).now() === undefined;
      await bookOf(user).ready();
      const expired = entriesOf(user).filter(isExpired);
      if (isFirst && expired.length) void takeOut(user, expired);
    },
    /** Undefined until the book was read. */
    useBook: (user: string): DraftsBook | undefined => bookOf(user).useNow(),
    /** Calls the listener at each change; gives the function that removes it. */
    subscribe: (user: string, told: () => void) => bookOf(user).listen(told),
    entries: (user: string): readonly DraftEntry[] => entriesOf(user),
    entry: (user: string, id: string): DraftEntry | undefined => find(user, id),
    isRemoved: (user: string, id: string): boolean => removed.has(markOf(user, id)),

    /**
     * Keeps the visit on the form. One with neither a customer nor a report isn't worth it, and one that is queued
     * stays as it is. Answers whether the phone has it.
     */
    async saveDraft(user: string, id: string, s: VisitFormState): Promise<boolean> {
      const known = find(user, id);
      if (removed.has(markOf(user, id)) || (known && known.state !== 'draft')) return false;
      const entry: DraftEntry = { id, at: Date.now(), state: 'draft', s };
      return bookOf(user).change((book) => {
        const entries = without(book, id).entries;
        return { v: 2, current: id, entries: s.customer || hasReport(s) ? [...entries, entry] : entries };
      });
    },

    /** Opens an entry for the form, also one that waits or was refused; without an id the last draft on the form. */
    openDraft(user: string, id?: string, isAtHand: IsAtHand = () => false): OpenedDraft | null {
      const entry = find(user, id ?? bookOf(user).now()?.current);
      if (!entry || entry.state === 'sending' || (entry.state === 'queued' && !id)) return null;
      const { at, error } = entry;
      const wasDraft = entry.state === 'draft';
      const { s: opened, lost } = openedVisit(entry.s, isAtHand);
      const isOld = wasDraft && !opened.offline && opened.checkinNow && Date.now() - at > JUST_NOW_MS;
      const s = isOld ? fixCheckin(opened, at) : opened;
      void bookOf(user).change((book) => ({
        ...book,
        current: entry.id,
        entries: book.entries.map((one) =>
          one.id === entry.id ? { ...one, state: 'draft', s, at: wasDraft ? at : Date.now() } : one,
        ),
      }));
      return s.customer || hasReport(s) ? { id: entry.id, s, lost, at, error } : null;
    },

    /**
     * Puts a visit into the queue, to be sent in the mode in which it was saved. Answers whether the phone has it; if
     * not, it stays what it was.
     */
    async queueDraft(user: string, id: string, s: VisitFormState, mode: Mode): Promise<boolean> {
      if (removed.has(markOf(user, id))) return false;
      const before = bookOf(user).now();
      const earlier = find(user, id);
      const entry: DraftEntry = { id, at: Date.now(), state: 'queued', s, ...itemTag(mode) };
      const put = (one: DraftEntry | undefined, current: string | null) =>
        bookOf(user).change((book) => {
          const { entries } = without(book, id);
          return { v: 2, current, entries: one ? [...entries, one] : entries };
        });
      if (await put(entry, before?.current === id ? null : (before?.current ?? null))) return true;
      // nothing may send what the form still holds
      if (find(user, id) === entry) void put(earlier, before?.current ?? null);
      return false;
    },

    patchDraft: (user: string, id: string, change: Partial<DraftEntry>): Promise<boolean> =>
      patch(user, id, (entry) => ({ ...entry, ...change })),

    /** Tells the visit that holds a file what became of it. Answers false when none does, or it wasn't written. */
    async changeFile(user: string, key: string, action: VisitFormAction): Promise<boolean> {
      const entry = entriesOf(user).find(({ s }) => holdsFile(s, key));
      return !!entry && patch(user, entry.id, (one) => ({ ...one, s: reducer(one.s, action) }));
    },

    /** Takes a visit out, with the copies of its files. */
    async removeDraft(user: string, id: string): Promise<void> {
      removed.add(markOf(user, id));
      const entry = find(user, id);
      if (entry) await takeOut(user, [entry]);
      else await bookOf(user).change((book) => without(book, id));
    },
  };
}

export const drafts = draftsIn(textStore('visit-draft-'), dropFile);
