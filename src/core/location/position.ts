import { serverNow } from '@/core/client/clockAhead';
import { location } from '@/platform/location';
import type { Fix } from '@/platform/location/types';
import { locationAccess } from './access';
import { LocationError } from './LocationError';
import { LEARN_MAX_ACC_M, type LocationProof, proofOf } from './proof';

/** The phone waits for a fix as long as it takes. */
function within<T>(limit: number, work: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout>;
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('no fix in time')), limit);
  });
  return Promise.race([work, late]).finally(() => clearTimeout(timer));
}

const CLOCK_SLACK_MS = 10_000;

/** By how much the phone's clock was ahead of the last fresh fix: many clocks were set by hand, an hour off. */
let clockAhead = 0;

function learnClock(fresh: Fix): Fix {
  clockAhead = Math.max(0, Date.now() - fresh.at);
  return fresh;
}

/** This moment as new positions tell it: before the server has told the time, the phone's clock may be ahead of them. */
export const nowByFixes = (): number => Date.now() - (serverNow() === undefined ? clockAhead : 0);

/**
 * A phone may hand out an old fix as the current one, so the fix's own time is checked. What is newer than `known`, the
 * last fix before the check-in, is fresh whatever the clock says.
 */
async function freshFix(known: Fix | null, precise: boolean, maxAge: number): Promise<Fix> {
  const oldest = Date.now() - clockAhead - maxAge - CLOCK_SLACK_MS;
  const fix = await location.current(precise, maxAge);
  if (known && fix.at > known.at) return precise ? learnClock(fix) : fix;
  if (known && fix.at < oldest) throw new Error('an old fix');
  return fix;
}

/** The phone may have a coarse fix at hand; one whose age can't be told gives way to a new one. */
const coarseFix = (known: Fix | null) =>
  freshFix(known, false, 60_000).catch(() => freshFix(known, false, 0));

const lastKnown = () => within(1000, location.lastKnown()).catch(() => null);

/** The proof for a check-in. Fails only with `LocationError`. */
export async function getCheckinProof(): Promise<LocationProof> {
  const problem = await locationAccess(true).catch(() => 'notfound' as const);
  if (problem) throw new LocationError(problem);
  const known = await lastKnown();
  try {
    return proofOf(
      await within(12_000, freshFix(known, true, 0)).catch(() => within(10_000, coarseFix(known))),
    );
  } catch {
    throw new LocationError('notfound');
  }
}

/** The phone's last fix, too coarse to teach a place its position. Never asks, never fails. */
export async function lastKnownProof(maxAge: number): Promise<LocationProof | null> {
  const fix = await lastKnown();
  if (!fix || Date.now() - clockAhead - fix.at > maxAge) return null;
  return { ...proofOf(fix), accuracy: Math.max(fix.accuracy ?? 0, LEARN_MAX_ACC_M + 1) };
}

const WATCH_MS = 2000;

/** Answers, once the watch has started, what ends it. */
export async function watchCheckin(
  onFix: (proof: LocationProof) => void,
  onError: () => void,
): Promise<() => void> {
  try {
    return await location.watch(
      WATCH_MS,
      (fix) => onFix(proofOf(learnClock(fix))),
      () => onError(),
    );
  } catch {
    onError();
    return () => {};
  }
}
