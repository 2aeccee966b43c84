import { useState } from 'react';
import { isSame } from './layOver';

export interface Staying<Subject> {
  /** What the form is about; none where there is nothing to draw. */
  subject: Subject | undefined;
  /** It can't be sent any more. The form says so, and stays until its user has taken his text or closes it. */
  isGone: boolean;
  /** The form says whether something typed in it would be lost. */
  onTyped: (isTyped: boolean) => void;
}

/**
 * Keeps a form on the screen while something is typed in it, though its subject is gone or its user's right to it has
 * ended: `subject` is undefined from then on.
 */
export function useStaying<Subject>(subject: Subject | null | undefined): Staying<Subject> {
  const [kept, setKept] = useState(subject);
  const [isTyped, onTyped] = useState(false);
  if (subject != null && !isSame(subject, kept)) setKept(subject);
  const isGone = subject == null;
  return { subject: subject ?? (isTyped ? (kept ?? undefined) : undefined), isGone, onTyped };
}
