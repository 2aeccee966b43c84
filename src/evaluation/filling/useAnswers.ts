import { useState } from 'react';
import { isSame } from '@/core/newest';
import { type EvalAnswers, type EvalTexts, isSameAnswers } from './answers';

/** What the viewer changed. */
export interface EvalChanges {
  texts: Partial<EvalTexts>;
  scores: Record<string, number>;
  notes: Record<string, string>;
}

const NONE: EvalChanges = { texts: {}, scores: {}, notes: {} };

/** Two rounds of changes to one draft. */
const after = (first: EvalChanges, then: EvalChanges): EvalChanges => ({
  texts: { ...first.texts, ...then.texts },
  scores: { ...first.scores, ...then.scores },
  notes: { ...first.notes, ...then.notes },
});

/** The draft as the viewer's changes make it. */
export const answersOver = (draft: EvalAnswers, { texts, scores, notes }: EvalChanges): EvalAnswers => ({
  ...draft,
  ...texts,
  scores: { ...draft.scores, ...scores },
  notes: { ...draft.notes, ...notes },
});

/** The changes without those that the server has by now. */
export function unsaved(changes: EvalChanges, saved: EvalChanges): EvalChanges {
  const left = <Part extends object>(made: Part, there: object) =>
    Object.fromEntries(
      Object.entries(made).filter(([key, value]) => Reflect.get(there, key) !== value),
    ) as Part;
  return {
    texts: left(changes.texts, saved.texts),
    scores: left(changes.scores, saved.scores),
    notes: left(changes.notes, saved.notes),
  };
}

/** The changes without those of which the draft has had another word since they were made over `begun`. */
export function notOverNewer(changes: EvalChanges, begun: EvalAnswers, draft: EvalAnswers): EvalChanges {
  const { scores, notes, ...texts } = begun;
  const left = <Part extends object>(made: Part, before: object, now: object) =>
    Object.fromEntries(
      Object.entries(made).filter(([key]) => Reflect.get(before, key) === Reflect.get(now, key)),
    ) as Part;
  return {
    texts: left(changes.texts, texts, draft),
    scores: left(changes.scores, scores, draft.scores),
    notes: left(changes.notes, notes, draft.notes),
  };
}

/**
 * The viewer's changes over the draft that the server holds. The copy of it on the phone can be old: a newer one then
 * brings what the viewer hasn't touched, and the next save loses none of it.
 */
export function useAnswers(draft: EvalAnswers) {
  const [own, setOwn] = useState(NONE);
  const [saved, setSaved] = useState(NONE);
  const [read, setRead] = useState(draft);
  const changes = unsaved(own, saved);
  if (!isSame(draft, read)) {
    setRead(draft);
    // the server has it all, also where its answer to the save was lost
    if (isSameAnswers(draft, answersOver(read, own))) setSaved(own);
    // another phone has gone on with it: what was saved follows the draft again
    else if (!isSameAnswers(draft, answersOver(read, saved))) {
      setOwn(changes);
      setSaved(NONE);
    }
  }

  const change = (make: (before: EvalChanges) => Partial<EvalChanges>) =>
    setOwn((before) => ({ ...before, ...make(before) }));
  // each by itself, so that a typed text leaves the scores as they are, and all that is drawn from them
  const scores = { ...draft.scores, ...own.scores };
  const notes = { ...draft.notes, ...own.notes };
  const a: EvalAnswers = { ...draft, ...own.texts, scores, notes };
  return {
    a,
    isDirty: !isSame(changes, NONE),
    changes,
    /** These have reached the server; whatever came after them hasn't. */
    markSaved: (made: EvalChanges) => setSaved((before) => after(before, made)),
    /** Changes from before the phone had ended the app: what was typed since stands above them. */
    putBack: (changes: EvalChanges) => !isSame(changes, NONE) && setOwn((before) => after(changes, before)),
    /** The viewer has given them up. */
    drop() {
      setOwn(NONE);
      setSaved(NONE);
    },
    patch: (texts: Partial<EvalTexts>) => change((before) => ({ texts: { ...before.texts, ...texts } })),
    /** Without a score the criterion has none any more. */
    setScore: (key: string, score?: number) =>
      change((before) => ({ scores: { ...before.scores, [key]: score ?? 0 } })),
    setNote: (key: string, note: string) => change((before) => ({ notes: { ...before.notes, [key]: note } })),
  };
}
