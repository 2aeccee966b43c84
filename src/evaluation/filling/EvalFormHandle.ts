import type { DoubleVisit } from '../DoubleVisit';
import type { EvalForm } from '../EvalForm';
import type { EvalScore, ScoreLevel } from '../scores';
import type { EvalAnswers, EvalTexts } from './answers';

/** As much as the form itself needs: a preview has no more. */
export interface EvalFields {
  /** None for who doesn't evaluate. */
  form: Pick<EvalForm, 'title' | 'version' | 'spec'> | null;
  a: EvalAnswers;
  /** None without a form. */
  score: EvalScore | null;
  /** Criteria without a score are marked. */
  showMissing: boolean;
  patch: (texts: Partial<EvalTexts>) => void;
  /** Without a score the criterion has none any more. */
  setScore: (key: string, score?: number) => void;
  setNote: (key: string, note: string) => void;
  setOpen: (open: boolean) => void;
  /** Hears whether the text for the follow-up's day is no date. */
  setDueUnread?: (isUnread: boolean) => void;
  /** Another object each time when that has held the form back. */
  dueFinding?: object;
  /** Why nothing of it can be saved any more: what was typed stays until the viewer closes it. */
  over?: string;
  /** The line under the form's title. */
  sub: string;
  /** The visit, for who may say that they weren't there. */
  reject: number | null;
  /** They have said so. */
  onReject?: () => void;
  /** What is being saved. A final save takes no more changes. */
  save: 'draft' | 'final' | null;
}

/** What `useEvalForm` gives to the cards of the visit page. */
export interface EvalFormHandle extends EvalFields {
  d: DoubleVisit;
  /** The form stands in the place of its start card. */
  open: boolean;
  /** It was made final here, just now. */
  done: boolean;
  /** The highest first. */
  levels: ScoreLevel[];
  /** Something was changed and not saved yet. */
  dirty: boolean;
  /** Opens the form and marks what has no score. */
  reveal: () => void;
  send: (final: boolean) => void;
}
