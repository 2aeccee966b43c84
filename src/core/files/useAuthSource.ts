import { useSyncExternalStore } from 'react';
import { fileUrl, headersFor } from '@/core/client';
import { useShown } from '@/platform/files';
import type { RemoteSource, ShownSource } from '@/platform/files/types';

const made = new Map<string, RemoteSource>();

/**
 * Where a file of the server lies, with what the server wants to know of whoever reads it. While address, token and mode
 * stay, so does the object: with a new one images load again and sound starts anew.
 */
export function authSource(path: string): RemoteSource {
  const uri = fileUrl(path);
  const headers = headersFor(uri);
  const key = JSON.stringify([uri, headers]);
  const source = made.get(key) ?? { uri, headers };
  made.set(key, source);
  return source;
}

const nothingToHear = () => () => {};

/** What an image or the player needs to show a file of the server; no source without a path. */
export function useAuthSource(path: string | null | undefined): ShownSource {
  // Token and mode are read at each drawing: whoever shows a file is drawn again when they change.
  const remote = useSyncExternalStore(nothingToHear, () => (path ? authSource(path) : null));
  return useShown(remote);
}
