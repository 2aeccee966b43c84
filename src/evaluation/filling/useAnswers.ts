import { useState } from 'react';
import { isKeptSame, isSame } from '@/core/newest';
import type { Evaluation } from '../Evaluation';
import { type EvalAnswers, type EvalTexts, fromEval, isSameAnswers } from './answers';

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

function filtered(
  changes: EvalChanges,
  isMeant: (part: keyof EvalChanges, key: string, value: unknown) => boolean,
): EvalChanges {
  const left = (part: keyof EvalChanges) =>
    Object.fromEntries(Object.entries(changes[part]).filter(([key, value]) => isMeant(part, key, value)));
  return { texts: left('texts'), scores: left('scores'), notes: left('notes') };
}

/** The changes without those that the server has by now. */
const unsaved = (changes: EvalChanges, saved: EvalChanges) =>
  filtered(changes, (part, key, value) => Reflect.get(saved[part], key) !== value);

/** What was saved, without what goes out anew: until the answer is there, nobody knows what the server holds of that. */
const besides = (saved: EvalChanges, sent: EvalChanges) =>
  filtered(saved, (part, key) => !Object.hasOwn(sent[part], key));

/** Whether the server would keep one as the other. */
const isKept = (one: unknown, two: unknown) => isKeptSame(one || '', two || '');

/**
 * What is left to save of changes that were made over `begun`. Where the draft has had another word since, that stays,
 * unless this phone itself had `sent` it.
 */
export function notOverNewer(
  changes: EvalChanges,
  begun: EvalAnswers,
  draft: EvalAnswers,
  sent: readonly EvalChanges[] = [],
): EvalChanges {
  const now = { ...draft, texts: draft };
  const known = [{ ...begun, texts: begun }, ...sent];
  return filtered(changes, (part, key, value) => {
    const held = Reflect.get(now[part], key);
    return !isKept(value, held) && known.some((one) => isKept(Reflect.get(one[part], key), held));
  });
}

/**
 * These changes were made final, though the word of it may have got lost. Told without the draft beneath them: that goes
 * with the form.
 */
export function isRecorded(evaluation: Evaluation | null | undefined, changes: EvalChanges): boolean {
  if (evaluation?.status !== 'final') return false;
  const stored = fromEval({ ...evaluation, status: 'draft' });
  // the server sets the day of an agreed action that has none
  return isSameAnswers({ ...answersOver(stored, changes), due: stored.due }, stored);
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
    /** These go out. */
    markSent: (made: EvalChanges) => setSaved((before) => besides(before, made)),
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
