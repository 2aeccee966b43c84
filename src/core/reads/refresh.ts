import type { Query as CachedRead } from '@tanstack/react-query';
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

/** Whether a path begins with one of these texts: "/me" means "/meta" as well. */
export const isNamed = (path: unknown, prefixes: readonly string[]) =>
  prefixes.some((prefix) => String(path).startsWith(prefix));

/**
 * Every read whose path begins with one of these texts. Never rejects. A change shows in more
 * places than it names: all others are read again when the user next looks at them.
 */
export function markStale(prefixes: readonly string[]): Promise<void> {
  void cache.invalidateQueries({ predicate: ({ meta }) => !!meta?.brief, refetchType: 'none' });
  return refresh((path) => isNamed(path, prefixes));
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
