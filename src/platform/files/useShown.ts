import { useEffect, useState } from 'react';
import { receive } from './receive';
import type { RemoteSource, ShownSource, UseShown } from './types';

const PATIENCE_MS = 300_000;

const fetched = new Map<RemoteSource, Promise<RemoteSource>>();

async function fetchSource({ uri, headers }: RemoteSource): Promise<RemoteSource> {
  const parts: Uint8Array<ArrayBuffer>[] = [];
  await receive(uri, headers, PATIENCE_MS, (bytes) => parts.push(bytes));
  return { uri: URL.createObjectURL(new Blob(parts)), headers: {} };
}

function shown(remote: RemoteSource): Promise<RemoteSource> {
  const known = fetched.get(remote);
  if (known) return known;
  const source = fetchSource(remote);
  fetched.set(remote, source);
  source.catch(() => fetched.delete(remote));
  return source;
}

export const useShown: UseShown = (remote) => {
  const [result, setResult] = useState<ShownSource & { remote: RemoteSource }>();
  const takesHeaders = remote && Object.keys(remote.headers).length > 0;

  useEffect(() => {
    if (!remote || !takesHeaders) return;
    let gone = false;
    const show = (source: RemoteSource | null) => {
      if (!gone) setResult({ remote, source, loading: false, failed: !source });
    };
    shown(remote).then(show, () => show(null));
    return () => {
      gone = true;
    };
  }, [remote, takesHeaders]);

  if (!takesHeaders) return { source: remote, loading: false, failed: false };
  return result?.remote === remote ? result : { source: null, loading: true, failed: false };
};
