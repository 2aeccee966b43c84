import { type Query as CachedRead, CancelledError } from '@tanstack/react-query';
import { api, noAnswer, type Query, unsent } from '@/core/client';
import { cache } from './cache';
import { clearings } from './clearReads';

/** Who saves waits no longer for the look before. */
const LOOK_MS = 20_000;

/** A look that was lost with the line would hold up the save, though that is back: another one follows. */
const LOOK_AGAIN_MS = 8000;

async function look<Data>(path: string, query: Query, control = new AbortController()): Promise<Data> {
  const ask = (longest: number) => api.get<Data>(path, query, longest, control.signal);
  let timer: ReturnType<typeof setTimeout> | undefined;
  const again = new Promise<Data>((done, fail) => {
    timer = setTimeout(() => ask(LOOK_MS - LOOK_AGAIN_MS).then(done, fail), LOOK_AGAIN_MS);
  });
  try {
    return await Promise.race([ask(LOOK_MS), again]);
  } finally {
    clearTimeout(timer);
    control.abort();
  }
}

/**
 * Looks under way: another one waits for the same answer. Were each to begin anew, none of several decisions would go out
 * on a slow line before the last.
 */
const looks = new Map<CachedRead, Promise<unknown>>();

/** Whoever waits for a read under way gets the look's answer too. After a save the page's own reading serves instead. */
function lookAt(read: CachedRead, path: string, query: Query, isAfterSave: boolean): Promise<unknown> {
  const running = looks.get(read);
  if (running) return running;
  const { options } = read;
  const control = new AbortController();
  const show = (queryFn: () => Promise<unknown>, cancelRefetch: boolean) => {
    const answer = read.fetch({ ...options, queryFn, retry: false }, { cancelRefetch });
    read.setOptions(options);
    return answer;
  };
  // that may be lost as well; on a slow line it may still come first
  const isPages = isAfterSave && read.state.fetchStatus === 'fetching';
  const again = () =>
    api.get(path, query, undefined, control.signal).then((data) => show(async () => data, true));
  const timer = isPages && setTimeout(() => again().catch(() => {}), LOOK_AGAIN_MS);
  const answer = show(() => look(path, query, control), !isAfterSave).finally(() => {
    looks.delete(read);
    if (timer) clearTimeout(timer);
    // a phone makes few calls at a time: one that was dropped would hold up the next
    control.abort();
  });
  looks.set(read, answer);
  return answer;
}

/**
 * What the server holds at this moment, for a change that stands on it: a read under way may be older than a colleague's
 * change. When this rejects, nothing may be sent, and its text says so.
 */
export async function readNewest<Data>(path: string, query: Query = {}): Promise<Data> {
  const before = clearings();
  const queryKey = [path, query];
  const read = cache.getQueryCache().find({ queryKey });
  // a first answer can't be called off, and may be long in coming
  const isShown = read?.state.data !== undefined;
  for (let isAfterSave = false; ; isAfterSave = true) {
    const now = isShown ? lookAt(read, path, query, isAfterSave) : look(path, query);
    const answer = await now.catch((failure) => {
      if (!(failure instanceof CancelledError)) throw unsent(failure);
    });
    if (clearings() !== before) throw unsent(noAnswer('stopped'));
    // another change that is saved meanwhile drops the read and hands over what was known before; the page then reads
    // anew, and that answer does
    if (answer === undefined || (isShown && read.state.isInvalidated)) continue;
    if (!isShown) cache.setQueryData(queryKey, answer);
    return answer as Data;
  }
}
