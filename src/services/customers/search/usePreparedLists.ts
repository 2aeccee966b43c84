import { useEffect, useState } from 'react';
import type { KeptLists } from '@/services/customers/kept/KeptLists';
import { type PreparedLists, prepareLists } from './prepareLists';

/** The lists ready to be searched; null until they are. Renewed lists take the old ones' place once they are ready. */
export function usePreparedLists(lists: KeptLists | null): PreparedLists | null {
  const [ready, setReady] = useState<{ user: string; lists: PreparedLists }>();
  useEffect(() => {
    if (!lists) return;
    let isWanted = true;
    void prepareLists(lists).then((prepared) => isWanted && setReady({ user: lists.user, lists: prepared }));
    return () => {
      isWanted = false;
    };
  }, [lists]);
  return lists && ready?.user === lists.user ? ready.lists : null;
}
