import { holdsFile, reducer, type VisitFormAction, type VisitFormState } from '@/visits/state';
import { drafts } from './book';

/** The visit form in front of the user, as far as others have to know it. */
export interface ShownForm {
  user: string;
  now(): { draftId: string; s: VisitFormState };
  dispatch(action: VisitFormAction): void;
  flush(): Promise<boolean>;
}

let shown: ShownForm | undefined;

/** From now on this form is in front; gives the function that ends this. */
export function showForm(form: ShownForm): () => void {
  shown = form;
  return () => {
    if (shown === form) shown = undefined;
  };
}

/** What the rep has on the form isn't sent behind his back. */
export const isOnForm = (user: string, id: string): boolean =>
  shown?.user === user && shown.now().draftId === id;

/**
 * Tells the visit that holds a file what became of it, wherever the visit is by now. Answers whether that was written;
 * "gone" when no visit holds the file any more.
 */
export async function tellHolder(
  user: string,
  key: string,
  action: VisitFormAction,
  book = drafts,
): Promise<boolean | 'gone'> {
  const entry = book.entries(user).find(({ s }) => holdsFile(s, key));
  if (shown?.user === user && holdsFile(shown.now().s, key)) {
    shown.dispatch(action);
    // one that is being saved stands in the book as it was saved
    if (!entry || entry.state === 'draft') return shown.flush();
  }
  return entry ? book.changeFile(user, key, action) : 'gone';
}

/**
 * Changes a visit that the server can't have yet, on the form or in the book; one that waits goes out with the change.
 * Answers false when that must be tried again: the visit is on its way, or the phone can't write. One that is gone needs no
 * change.
 */
export async function changeVisit(
  user: string,
  id: string,
  actions: readonly VisitFormAction[],
  book = drafts,
): Promise<boolean> {
  if (isOnForm(user, id)) {
    for (const action of actions) shown?.dispatch(action);
    return shown?.flush() ?? false;
  }
  const entry = book.entry(user, id);
  if (!entry || entry.asked) return true;
  if (entry.state === 'sending') return false;
  const s = actions.reduce(reducer, entry.s);
  // only the form sends a field's file
  const isForForm = entry.state === 'queued' && s.ownFiles.length > entry.s.ownFiles.length;
  return book.patchDraft(user, id, isForForm ? { s, state: 'draft', error: undefined } : { s });
}

/** How far an upload has come is worth no write. */
export function showProgress(user: string, key: string, progress: number): void {
  if (shown?.user === user) shown.dispatch({ type: 'uploadProgress', key, progress });
}
