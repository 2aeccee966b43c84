import { useEffect } from 'react';
import { useOfflineLists } from '@/services/customers';
import { useUser } from '@/services/session';
import { dropLostFiles, useOfflinePrep } from '@/visits/drafts';

/** What a rep's phone does for work without a connection. */
export function RepOffline() {
  const { id } = useUser();
  useOfflineLists(id);
  useOfflinePrep(id);
  useEffect(() => void dropLostFiles(), []);
  return null;
}
