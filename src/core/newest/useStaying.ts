import { useState } from 'react';
import { isSame } from './layOver';

/** Where one subject has several forms, each but one gives its name. */
export type TellTyped = (isTyped: boolean, form?: string) => void;

export interface Staying<Subject> {
  /** What the form is about; none where there is nothing to draw. */
  subject: Subject | undefined;
  /** It can't be sent any more. The form says so, and stays until its user has taken his text or closes it. */
  isGone: boolean;
  /** The form says whether something typed in it would be lost. */
  onTyped: TellTyped;
}

/**
 * Keeps a form on the screen while something is typed in it, though its subject is gone or its user's right to it has
 * ended: `subject` is undefined from then on.
 */
export function useStaying<Subject>(subject: Subject | null | undefined): Staying<Subject> {
  const [kept, setKept] = useState(subject);
  const [typed, setTyped] = useState<readonly string[]>([]);
  if (subject != null && subject !== kept && !isSame(subject, kept)) setKept(subject);
  const onTyped: TellTyped = (isTyped, form = '') =>
    setTyped((forms) => {
      if (forms.includes(form) === isTyped) return forms;
      return isTyped ? [...forms, form] : forms.filter((one) => one !== form);
    });
  const left = typed.length > 0 ? (kept ?? undefined) : undefined;
  return { subject: subject ?? left, isGone: subject == null, onTyped };
}
