import { drafts } from './book';
import { deleteUploads } from './deleteUploads';

/**
 * Deletes a visit that the rep doesn't want, with its files on the phone and on the server. Answers false when it is
 * being sent: then it stays.
 */
export async function discardDraft(user: string, id: string): Promise<boolean> {
  const entry = drafts.entry(user, id);
  if (entry?.state === 'sending') return false;
  if (entry) deleteUploads(entry.s);
  await drafts.removeDraft(user, id);
  return true;
}
