import {
  type Query as CachedRead,
  CancelledError,
  notifyManager,
  type QueryCacheNotifyEvent,
} from '@tanstack/react-query';
import { api, isOffline, meansWait, noAnswer, type Query, unsent } from '@/core/client';
import { cache } from './cache';
import { isStaleNow } from './isStaleNow';

const inView = ({ observers }: CachedRead) => observers.some(({ options }) => options.meta?.inView?.());

/**
 * Marks reads stale and reads again those that are on screen. What is under way was asked for before the change, so it
 * is dropped. Pages beneath and other tabs follow on their own: on a weak connection a save would otherwise wait for
 * all of them.
 */
async function refresh(matches: (path: string) => boolean): Promise<void> {
  const found = (read: CachedRead) => matches(String(read.queryKey[0]));
  void cache.cancelQueries({ predicate: found });
  void cache.invalidateQueries({ predicate: found, refetchType: 'none' });
  const shown = cache.refetchQueries({ type: 'active', predicate: (read) => found(read) && inView(read) });
  void cache.refetchQueries({ type: 'active', predicate: (read) => found(read) && !inView(read) });
  await shown;
}

const isNamed = (path: unknown, prefixes: readonly string[]) =>
  prefixes.some((prefix) => String(path).startsWith(prefix));

/**
 * Every read whose path begins with one of these texts: "/me" means "/meta" as well. Never rejects. A change shows in more
 * places than it names: all others are read again when the user next looks at them.
 */
export function markStale(prefixes: readonly string[]): Promise<void> {
  void cache.invalidateQueries({ predicate: ({ meta }) => !!meta?.brief, refetchType: 'none' });
  return refresh((path) => isNamed(path, prefixes));
}

/** A refusal is an answer too: what was read before isn't there for this user any more. */
const isAnswer = (event: QueryCacheNotifyEvent) =>
  event.type === 'updated' &&
  ((event.action.type === 'success' && !event.action.manual) ||
    (event.action.type === 'error' && !meansWait(event.action.error)));

const NEXT_TRY_MS = 15_000;

/**
 * Reads again after a change that the screen has to show, every path that begins with one of these texts: settles once
 * nothing there is as it was read before. `inView` tells the screen by what `useInView` gives it. A reading that fails is
 * tried again; one that nobody shows any more counts no longer.
 */
export function untilRead(prefixes: readonly string[], inView: () => boolean): Promise<void> {
  const answered = new Set<CachedRead>();
  const isOld = (read: CachedRead) =>
    !answered.has(read) &&
    read.state.data !== undefined &&
    isNamed(read.queryKey[0], prefixes) &&
    read.isActive() &&
    read.observers.some(({ options }) => options.meta?.inView === inView);

  return new Promise((done) => {
    const all = cache.getQueryCache();
    const check = () => {
      if (all.getAll().some(isOld)) return;
      stop();
      clearInterval(tries);
      // together with the new answer, not before it is drawn
      notifyManager.schedule(done);
    };
    const stop = all.subscribe((event) => {
      if (isAnswer(event)) answered.add(event.query);
      if (event.type !== 'observerResultsUpdated') check();
    });
    // once the connection is back, everything shown is read anyway
    const tries = setInterval(() => {
      if (!isOffline()) void cache.refetchQueries({ predicate: isOld }, { cancelRefetch: false });
    }, NEXT_TRY_MS);
    void markStale(prefixes);
    check();
  });
}

/** On one bar, the word that a change is made doesn't wait long for the screen to be read again. */
const LONGEST_REFRESH_MS = 5000;

/** How much longer a form waits for what it began with. */
const FORM_MS = 15_000;

async function atMost(longest: number, work: Promise<void>): Promise<void> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const enough = new Promise<void>((done) => {
    timer = setTimeout(done, longest);
  });
  await Promise.race([work, enough]);
  clearTimeout(timer);
}

/**
 * Reads again every path that begins with one of these texts, and waits for that 5 s at most: for whoever then says that
 * the change is made. A form waits longer, though not for what all pages share, such as "/me".
 */
export async function refreshBriefly(prefixes: readonly string[], isForm = false): Promise<void> {
  await atMost(LONGEST_REFRESH_MS, markStale(prefixes));
  if (!isForm) return;
  const isAwaited = (read: CachedRead) =>
    !!read.meta?.brief &&
    read.state.fetchStatus === 'fetching' &&
    isNamed(read.queryKey[0], prefixes) &&
    inView(read);
  await atMost(FORM_MS, cache.refetchQueries({ predicate: isAwaited }, { cancelRefetch: false }));
}

/** Exactly this path, with any query. Never rejects. */
export const fetchAgain = (path: string): Promise<void> => refresh((one) => one === path);

/**
 * Reads exactly this path again, with any query, and gives its answer, or the last one when this reading fails. Whoever
 * shows the path is given it too. Never rejects.
 */
export async function readAnew<Data>(path: string): Promise<Data | undefined> {
  await fetchAgain(path);
  return lastRead<Data>(path);
}

/** The last answer that the phone has, however old. */
export const lastRead = <Data>(path: string, query: Query = {}): Data | undefined =>
  cache.getQueryData<Data>([path, query]);

/** Forgets the answers of exactly this path: for what no longer exists. */
export const dropRead = (path: string): void =>
  cache.removeQueries({ predicate: ({ queryKey }) => queryKey[0] === path });

/** Changes the phone's copy of an answer, which holds until it is read again. Nothing comes of `undefined`. */
export const changeRead = <Data>(
  path: string,
  query: Query,
  change: (copy: Data | undefined) => Data | undefined,
): void => void cache.setQueryData<Data>([path, query], change);

/** How often all answers were forgotten. */
let clearings = 0;

/**
 * An answer younger than `staleTime` ms, from the cache or else from the server. Rejects with an `ApiError`, also when
 * the session or its mode ends meanwhile.
 */
export async function fetchOnce<Data>(path: string, query: Query, staleTime: number): Promise<Data> {
  const before = clearings;
  const queryKey = [path, query];
  for (;;) {
    const answer = await cache
      .fetchQuery({ queryKey, queryFn: () => api.get<Data>(path, query), staleTime })
      .catch((failure) => {
        if (!(failure instanceof CancelledError)) throw failure;
      });
    if (clearings !== before) throw noAnswer('stopped');
    // after a change that was saved meanwhile, only a new answer is right
    if (answer !== undefined && !cache.getQueryState(queryKey)?.isInvalidated) return answer;
  }
}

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
  const before = clearings;
  const queryKey = [path, query];
  const read = cache.getQueryCache().find({ queryKey });
  // a first answer can't be called off, and may be long in coming
  const isShown = read?.state.data !== undefined;
  for (let isAfterSave = false; ; isAfterSave = true) {
    const now = isShown ? lookAt(read, path, query, isAfterSave) : look(path, query);
    const answer = await now.catch((failure) => {
      if (!(failure instanceof CancelledError)) throw unsent(failure);
    });
    if (clearings !== before) throw unsent(noAnswer('stopped'));
    // another change that is saved meanwhile drops the read and hands over what was known before; the page then reads
    // anew, and that answer does
    if (answer === undefined || (isShown && read.state.isInvalidated)) continue;
    if (!isShown) cache.setQueryData(queryKey, answer);
    return answer as Data;
  }
}

/** What is on screen, after the connection was lost. */
export const refreshShown = (): Promise<void> =>
  cache.refetchQueries({ type: 'active' }, { cancelRefetch: false });

/** A long list takes as many answers as pages were loaded. */
const isLong = ({ state }: CachedRead) => {
  const pages = (state.data as { pages?: unknown } | undefined)?.pages;
  return Array.isArray(pages) && pages.length > 2;
};

/** What the user looks at, as far as it isn't new any more. */
export function refreshOld(): Promise<void> {
  // the phone's clock was put back since: such an answer would count as new until its time has come
  const isOfFuture = ({ state }: CachedRead) => state.dataUpdatedAt > Date.now();
  void cache.invalidateQueries({ predicate: isOfFuture, refetchType: 'none' });
  return cache.refetchQueries(
    {
      type: 'active',
      predicate: (read) => !!read.meta?.brief && isStaleNow(read) && inView(read) && !isLong(read),
    },
    { cancelRefetch: false },
  );
}

/**
 * For another account or mode: forgets every answer, also those still under way. What stays on screen is
 * read anew, a moment later: most of it is about to go.
 */
export function clearReads(): void {
  clearings += 1;
  for (const read of cache.getQueryCache().getAll()) {
    if (read.getObserversCount()) read.reset();
    else cache.getQueryCache().remove(read);
  }
  setTimeout(refreshShown);
}
