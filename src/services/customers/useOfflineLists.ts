import { useEffect } from 'react';
import { useOffline } from '@/core/client';
import { useChances } from '@/core/outbox';
import { useKeptLists } from './kept/lists';
import { sync } from './kept/sync';
import { prepareLists } from './search/prepareLists';

/** For an account that acts as rep: keeps its lists in step with the server, and ready when the connection goes. */
export function useOfflineLists(user: string): void {
  useChances(() => void sync(user));
  const lists = useKeptLists(user);
  const offline = useOffline();
  useEffect(() => {
    if (offline && lists) void prepareLists(lists);
  }, [offline, lists]);
}
