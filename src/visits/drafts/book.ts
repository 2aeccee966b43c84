import { clockAhead, itemTag, type Mode, serverNow, serverTime } from '@/core/client';
import { keptEach, type TextStore, textStore } from '@/core/files';
import { NO_PROOF, REASON_CODES, visitBody } from '@/visits/sending';
import {
  hasReport,
  holdsFile,
  type RecordPart,
  reducer,
  type VisitFormAction,
  type VisitFormState,
} from '@/visits/state';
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

const filesOf = ({ s }: DraftEntry) => [...s.clips, ...s.atts, ...s.ownFiles];

/** Marks a draft that has come back from a save, also when no refusal left its text in it. */
const TAKEN_BACK = 'taken-back';

/** The rep has saved it before, whatever came of that. It is never thrown away, and counts as not sent. */
export const isRecorded = ({ state, s, error, code }: DraftEntry): boolean =>
  state !== 'draft' || s.offline !== null || error !== undefined || code !== undefined;

/** Of one that waits, the error is only what keeps it on the phone. */
const refusalOf = (entry: DraftEntry | undefined) => (entry?.state === 'queued' ? undefined : entry?.error);

/** What the rep makes of a visit; the rest, such as what is folded away, is no change. */
const contentOf = (s: VisitFormState) =>
  JSON.stringify([
    visitBody(s, NO_PROOF),
    s.placeId,
    s.own,
    s.typeCode,
    [...s.clips, ...s.atts, ...s.ownFiles].map(({ key }) => key),
  ]);

/** The rep has changed nothing from the one to the other. */
export const isSameVisit = (a: VisitFormState, b: VisitFormState): boolean =>
  a === b || contentOf(a) === contentOf(b);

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
  async function takeOut(user: string, entries: readonly DraftEntry[]): Promise<boolean> {
    const isWritten = await bookOf(user).change((book) =>
      entries.reduce((left, { id }) => without(left, id), book),
    );
    if (isWritten) await Promise.all(entries.flatMap(filesOf).map(({ key }) => drop(key)));
    return isWritten;
  }

  /**
   * Throws away what was old at the start, once the server has told the time: the phone's clock may have been put right.
   * What the rep has opened or changed meanwhile is another object, and stays.
   */
  async function dropOld(user: string, found: readonly DraftEntry[]): Promise<void> {
    const now = await serverTime();
    const left = found.filter((entry) => find(user, entry.id) === entry && !isRecorded(entry));
    const old = left.filter(({ serverAt = now }) => now - serverAt > DRAFT_MS);
    if (old.length) await takeOut(user, old);
    // nobody knows how old these are: their time begins now
    for (const { id, serverAt } of left)
      if (serverAt === undefined) void patch(user, id, (entry) => ({ ...entry, serverAt: now }));
  }

  /** Recorded visits that the rep looks at: they stay in the queue until something is changed. */
  const opened = new Set<string>();

  /** Recorded while the phone had no room: of these it holds at most an older draft. */
  const unwritten = new Set<string>();

  const put = (user: string, entry: DraftEntry, isCurrent: boolean) =>
    bookOf(user).change((book) => {
      const { current, entries } = without(book, entry.id);
      return { v: 2, current: isCurrent ? entry.id : current, entries: [...entries, entry] };
    });

  return {
    /** Reads a user's book. Until then nothing is known, kept or sent. */
    async ready(user: string): Promise<void> {
      const isFirst = bookOf(user).now() === undefined;
      await bookOf(user).ready();
      if (isFirst) void dropOld(user, entriesOf(user));
    },
    /** Undefined until the book was read. */
    useBook: (user: string): DraftsBook | undefined => bookOf(user).useNow(),
    /** Calls the listener at each change; gives the function that removes it. */
    subscribe: (user: string, told: () => void) => bookOf(user).listen(told),
    entries: (user: string): readonly DraftEntry[] => entriesOf(user),
    entry: (user: string, id: string): DraftEntry | undefined => find(user, id),
    isRemoved: (user: string, id: string): boolean => removed.has(markOf(user, id)),

    /** The form has it, and the rep hasn't changed anything. */
    isOpened: (user: string, id: string): boolean =>
      opened.has(markOf(user, id)) && find(user, id)?.state !== 'draft',

    /**
     * Keeps the visit on the form. One with neither a customer nor a report isn't worth it, and one that is queued
     * stays as it is. Answers whether the phone has it.
     */
    async saveDraft(user: string, id: string, s: VisitFormState): Promise<boolean> {
      const known = find(user, id);
      if (removed.has(markOf(user, id))) return false;
      if (known && known.state !== 'draft') {
        if (!opened.has(markOf(user, id))) return false;
        if (isSameVisit(known.s, s)) return true;
      }
      const entry: DraftEntry = {
        id,
        at: Date.now(),
        serverAt: serverNow(),
        state: 'draft',
        s,
        error: refusalOf(known),
        code: known?.code,
      };
      if (s.customer || hasReport(s)) return put(user, entry, true);
      return bookOf(user).change((book) => ({ ...without(book, id), current: id }));
    },

    /**
     * Opens an entry for the form, also one that waits or was refused: that one stays what it is until it is changed.
     * Without an id the last draft on the form.
     */
    openDraft(user: string, id?: string, isAtHand: IsAtHand = () => false): OpenedDraft | null {
      const entry = find(user, id ?? bookOf(user).now()?.current);
      const wasDraft = entry?.state === 'draft';
      if (!entry || entry.state === 'sending' || entry.asked || (!wasDraft && !id)) return null;
      // the phone's clock may have been put right since
      const isTimed = entry.serverAt !== undefined && serverNow() !== undefined;
      const at = isTimed ? Number(entry.serverAt) + clockAhead() : entry.at;
      const { s: repaired, lost } = openedVisit(entry.s, isAtHand);
      const isOld = wasDraft && !repaired.offline && repaired.checkinNow && Date.now() - at > JUST_NOW_MS;
      const s = isOld ? fixCheckin(repaired, at) : repaired;
      if (wasDraft) void put(user, { ...entry, s }, true);
      else opened.add(markOf(user, id ?? ''));
      return s.customer || hasReport(s) ? { id: entry.id, s, lost, at, error: refusalOf(entry) } : null;
    },

    /**
     * Writes a visit down as recorded, to be sent in the mode in which it was saved. Answers whether the phone has it;
     * if not, it waits for as long as the app runs.
     */
    async queueDraft(user: string, id: string, s: VisitFormState, mode: Mode): Promise<boolean> {
      const mark = markOf(user, id);
      if (removed.has(mark)) return false;
      opened.delete(mark);
      const isWritten = await put(user, { id, at: Date.now(), state: 'queued', s, ...itemTag(mode) }, false);
      if (isWritten) unwritten.delete(mark);
      else unwritten.add(mark);
      return isWritten;
    },

    /** Tries to write once more what isn't on the phone yet. Answers whether all is. */
    isWritten: (user: string): Promise<boolean> => bookOf(user).change((book) => book),

    /**
     * From here on the server may have the visit. Answers false when the phone can't write that down: then the visit
     * must wait. One that couldn't be written at all goes out: that is all that can be done for it.
     */
    async markAsked(user: string, id: string): Promise<boolean> {
      const mark = (asked?: true) => patch(user, id, (entry) => ({ ...entry, asked }));
      if (find(user, id)?.asked || (await mark(true)) || unwritten.has(markOf(user, id))) return true;
      await mark();
      return false;
    },

    /** What was saved is on the form again, as it was there; one that is on its way can't be changed any more. */
    async takeBack(user: string, id: string, s: VisitFormState, error?: string): Promise<void> {
      const state = find(user, id)?.state;
      if (state && state !== 'sending')
        await put(user, { id, at: Date.now(), state: 'draft', s, error, code: TAKEN_BACK }, true);
    },

    /** The rep says why a recorded visit is far, late or without a position. Refused for want of it, it goes out again. */
    giveReason: (user: string, id: string, reason: string): Promise<boolean> =>
      patch(user, id, (entry) => ({
        ...entry,
        ...(entry.state === 'refused' &&
          REASON_CODES.includes(entry.code) && { state: 'queued', error: undefined, code: undefined }),
        s: { ...entry.s, offline: entry.s.offline && { ...entry.s.offline, reason } },
      })),

    /** What a visit is recorded as, when that wasn't known at its save. */
    setRecord: (user: string, id: string, record: RecordPart): Promise<boolean> =>
      patch(user, id, (entry) => {
        const { offline } = entry.s;
        return offline && !offline.record
          ? { ...entry, s: { ...entry.s, offline: { ...offline, record } } }
          : entry;
      }),

    patchDraft: (user: string, id: string, change: Partial<DraftEntry>): Promise<boolean> =>
      patch(user, id, (entry) => ({ ...entry, ...change })),

    /** Tells the visit that holds a file what became of it. Answers false when none does, or it wasn't written. */
    async changeFile(user: string, key: string, action: VisitFormAction): Promise<boolean> {
      const entry = entriesOf(user).find(({ s }) => holdsFile(s, key));
      return !!entry && patch(user, entry.id, (one) => ({ ...one, s: reducer(one.s, action) }));
    },

    /** Takes a visit out, with the copies of its files. Answers whether that is written. */
    async removeDraft(user: string, id: string): Promise<boolean> {
      removed.add(markOf(user, id));
      const entry = find(user, id);
      return entry ? takeOut(user, [entry]) : bookOf(user).change((book) => without(book, id));
    },

    /** The phone couldn't write that it is gone: at the next start it would be there again. */
    async bringBack(user: string, entry: DraftEntry): Promise<void> {
      removed.delete(markOf(user, entry.id));
      await put(user, entry, false);
    },
  };
}

export const drafts = draftsIn(textStore('visit-draft-'), dropFile);
