import { drafts } from './book';
import { deleteUploads } from './deleteUploads';

/**
 * Deletes a visit that the rep doesn't want, with its files on the phone and on the server. While it is being sent, or
 * when the phone can't write it down, it stays.
 */
export async function discardDraft(user: string, id: string): Promise<'gone' | 'sending' | 'unwritten'> {
  const entry = drafts.entry(user, id);
  if (entry?.state === 'sending') return 'sending';
  const isGone = await drafts.removeDraft(user, id);
  if (!entry) return 'gone';
  if (!isGone) {
    await drafts.bringBack(user, entry);
    return 'unwritten';
  }
  // the server may have it, with these files
  if (!entry.asked) deleteUploads(entry.s);
  return 'gone';
}
