import { useOffline } from '@/core/client';
import type { ApiRead } from './ApiRead';

/** The read has nothing to show because the server can't be reached: time for a copy kept on the phone. */
export function useNoNet(read: ApiRead<unknown>): boolean {
  const offline = useOffline();
  return read.data === undefined && (read.error?.status === 0 || (offline && read.isFetching));
}
