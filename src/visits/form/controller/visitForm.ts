import { AppState } from 'react-native';
import { isoDay } from '@/core/format';
import { shared } from '@/core/shared';
import {
  drafts,
  failLostFiles,
  fixCheckin,
  kickOutbox,
  newDraftId,
  type OpenedDraft,
  showForm,
} from '@/visits/drafts';
import { hasReport, initialState, reducer, type VisitFormAction, type VisitFormState } from '@/visits/state';
import type { RestoredNote } from './VisitFormHandle';

const SAVE_AFTER_MS = 300;

/** The visit on the form. */
export interface ShownVisit {
  draftId: string;
  s: VisitFormState;
  restored?: RestoredNote;
  /**
   * Grows with each visit that comes onto the form. What outlasts a wait remembers it: the same visit may have been
   * left and opened again.
   */
  stay: number;
  /** How many steps, such as a save, belong to this visit and have yet to end: until then it must stay. */
  holds: number;
}

/** One visit form: the visit on it, kept as a draft while it changes. */
export interface VisitForm {
  user: string;
  now(): ShownVisit;
  listen(told: () => void): () => void;
  dispatch(action: VisitFormAction): void;
  /** Writes what was changed. Answers whether the phone has it. */
  flush(): Promise<boolean>;
  /** The visit of that stay is still on the form, and the form is there. */
  isHere(stay: number): boolean;
  /** Keeps the visit on the form until the function that it gives is called. */
  hold(): () => void;
  /** Begins another visit. */
  reset(): void;
  /** The rep goes elsewhere: a recorded visit that was only looked at waits to be sent again. */
  putBack(): void;
  /** Goes on with a visit of the drafts book. Answers false when it can't be opened. */
  open(id: string): boolean;
  /** The form is on screen until the function that it gives is called; what ends later is written at once. */
  attach(): () => void;
}

/** `isAtHand`: whether the app still has a picked file, so that it isn't lost with an upload that was cut off. */
export function visitForm(user: string, isAtHand: (key: string) => boolean): VisitForm {
  const visitOf = ({ id, s, lost, at, error }: OpenedDraft) => ({
    draftId: id,
    s,
    restored: { lost, at, error },
  });
  const last = drafts.openDraft(user, undefined, isAtHand);
  const held = shared<ShownVisit>({
    ...(last ? visitOf(last) : { draftId: newDraftId(), s: initialState() }),
    stay: 0,
    holds: 0,
  });

  let isClosed = false;
  let changedAt = last?.at ?? Date.now();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let written = Promise.resolve(true);

  /**
   * Once its screen has gone, a form that still saves a visit goes on with the one in the book: an upload that ends
   * is told to whoever holds the file there.
   */
  const now = () => {
    const visit = held.now();
    const entry = isClosed ? drafts.entry(user, visit.draftId) : undefined;
    return entry ? { ...visit, s: entry.s } : visit;
  };

  const flush = () => {
    if (timer === undefined) return written;
    clearTimeout(timer);
    timer = undefined;
    const { draftId, s } = held.now();
    written = drafts.saveDraft(user, draftId, s);
    return written;
  };
  const saveSoon = () => {
    clearTimeout(timer);
    timer = setTimeout(flush, SAVE_AFTER_MS);
    if (isClosed) void flush();
  };

  /** A form that lay open overnight: yesterday's visit didn't end this morning. */
  const ofItsDay = (s: VisitFormState) =>
    s.checkinNow && !s.offline && (s.customer || hasReport(s)) && isoDay(changedAt) < isoDay()
      ? fixCheckin(s, changedAt)
      : s;

  const change = (s: VisitFormState) => {
    if (s === now().s) return;
    held.set({ ...held.now(), s });
    changedAt = Date.now();
    saveSoon();
  };

  const show = (visit: Pick<ShownVisit, 'draftId' | 's' | 'restored'>) => {
    const { stay, holds } = held.now();
    held.set({ restored: undefined, ...visit, stay: stay + 1, holds });
    changedAt = visit.restored?.at ?? Date.now();
  };
  const reset = () => {
    if (isClosed) return;
    void flush();
    show({ draftId: newDraftId(), s: reducer(held.now().s, { type: 'reset' }) });
    // else the visit before this one would be on the form at the next start
    saveSoon();
    // it may have held one back
    kickOutbox();
  };

  /** Another screen has deleted the visit, or it waits to be sent. */
  const resetIfGone = () => {
    const { draftId, holds } = held.now();
    const isDraft = (drafts.entry(user, draftId)?.state ?? 'draft') === 'draft';
    if (!holds && (drafts.isRemoved(user, draftId) || !(isDraft || drafts.isOpened(user, draftId)))) reset();
  };

  const form: VisitForm = {
    user,
    now,
    listen: held.listen,
    dispatch(action) {
      // what is being saved or recorded belongs to the customer of its beginning
      if (action.type === 'customer' && held.now().holds > 0) return;
      const s = reducer(ofItsDay(now().s), action);
      if (action.type === 'uploadProgress') held.set({ ...held.now(), s });
      else change(s);
    },
    flush,
    isHere: (stay) => !isClosed && held.now().stay === stay,
    hold() {
      const add = (n: number) => held.set({ ...held.now(), holds: held.now().holds + n });
      add(1);
      let isOver = false;
      return () => {
        if (isOver) return;
        isOver = true;
        add(-1);
        resetIfGone();
      };
    },
    reset,
    putBack() {
      void flush();
      if (!held.now().holds && drafts.isOpened(user, held.now().draftId)) reset();
    },
    open(id) {
      if (id === held.now().draftId) return true;
      void flush();
      const opened = drafts.openDraft(user, id, isAtHand);
      if (!opened) return false;
      const visit = visitOf(opened);
      show({ ...visit, s: reducer(held.now().s, { type: 'load', s: visit.s }) });
      void failLostFiles(user, visit.s);
      return true;
    },
    attach() {
      isClosed = false;
      const hide = showForm(form);
      void failLostFiles(user, held.now().s);
      const stop = drafts.subscribe(user, resetIfGone);
      const front = AppState.addEventListener('change', (state) => {
        if (state === 'active') change(ofItsDay(held.now().s));
        else void flush();
      });
      return () => {
        void flush();
        isClosed = true;
        hide();
        stop();
        front.remove();
      };
    },
  };
  return form;
}
