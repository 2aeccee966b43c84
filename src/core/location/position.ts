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

/**
 * A phone may hand out an old fix as the current one, so the fix's own time is checked. But many phones' clocks were
 * set by hand, an hour off: what is newer than `known`, the last fix before the check-in, is fresh all the same.
 */
async function freshFix(known: Fix | null, precise: boolean, maxAge: number): Promise<Fix> {
  const oldest = Date.now() - maxAge - CLOCK_SLACK_MS;
  const fix = await location.current(precise, maxAge);
  if (known && fix.at <= known.at && fix.at < oldest) throw new Error('an old fix');
  return fix;
}

/** The proof for a check-in. Fails only with `LocationError`. */
export async function getCheckinProof(): Promise<LocationProof> {
  const problem = await locationAccess(true).catch(() => 'notfound' as const);
  if (problem) throw new LocationError(problem);
  const known = await within(1000, location.lastKnown()).catch(() => null);
  try {
    return proofOf(
      await within(12_000, freshFix(known, true, 0)).catch(() =>
        within(10_000, freshFix(known, false, 60_000)),
      ),
    );
  } catch {
    throw new LocationError('notfound');
  }
}

/** The phone's last fix, too coarse to teach a place its position. Never asks, never fails. */
export async function lastKnownProof(maxAge: number): Promise<LocationProof | null> {
  const fix = await location.lastKnown().catch(() => null);
  if (!fix || Date.now() - fix.at > maxAge) return null;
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
      (fix) => onFix(proofOf(fix)),
      () => onError(),
    );
  } catch {
    onError();
    return () => {};
  }
}
