import { useMemo } from 'react';
import { useUser } from '@/services/session';
import { drafts } from './book';
import type { DraftEntry } from './types';

/** The signed-in user's visits on this phone, the newest first. */
export function useDrafts(): readonly DraftEntry[] {
  const book = drafts.useBook(useUser().id);
  return useMemo(() => [...(book?.entries ?? [])].sort((a, b) => b.at - a.at), [book]);
}
