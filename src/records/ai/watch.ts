import type { AiRun } from './types';

export const isWaiting = ({ status }: AiRun): boolean => status === 'queued' || status === 'running';

interface Watched {
  /** The ids of the runs that wait now. */
  waiting: ReadonlySet<string>;
  hasEnded: boolean;
  /** One that ended left nothing to read: it wrote what it found into the record. */
  hasLeft: boolean;
}

/** What has become of the runs that were waiting when they were looked at before. */
export function watch(before: ReadonlySet<string>, runs: readonly AiRun[]): Watched {
  const listed = new Set(runs.map(({ id }) => String(id)));
  const waiting = new Set(runs.filter(isWaiting).map(({ id }) => String(id)));
  const ended = [...before].filter((id) => !waiting.has(id));
  return { waiting, hasEnded: ended.length > 0, hasLeft: ended.some((id) => !listed.has(id)) };
}
