import { byPhone, clockAhead } from '@/core/client';
import { isoToDate, localStampSeconds } from '@/core/format';
import type { OfflineFacts } from '@/visits/state';
import type { VisitPayload } from './types';

/** Sent so soon, a visit didn't wait: the server's own clock counts. */
const SOON_MS = 120_000;
const MINUTE_MS = 60_000;
/** So much a clock is off for good: by a summer time, or a neighbour's zone. By more, it was set since or will be soon. */
const FOR_GOOD_MS = 7_200_000;

type Stamps = Pick<VisitPayload, 'recorded_at' | 'fix_at'>;

/**
 * The stamps of a visit by the server's clock. What was written before that was known is by the phone's, which may have
 * been off, and may be so still. What lies ahead all the same goes out as none, because the server's own time is nearer.
 */
export function timesAtServer(
  { recorded_at, fix_at }: Stamps,
  { isServerTime, savedAt = Number.NaN }: Pick<OfflineFacts, 'isServerTime' | 'savedAt'> = {},
): Stamps {
  const now = Date.now();
  // the clock may have been set just before the save, when nobody had heard of it yet
  const isSoon = now >= savedAt && now - savedAt < SOON_MS;
  const momentOf = (stamp: string, end: number) => {
    const at = isoToDate(stamp).getTime();
    return isServerTime ? at : byPhone(at - clockAhead(), end);
  };
  /** By the phone's clock as it still is, where that can be. */
  const savedThen = (stamp: string) => {
    const at = isoToDate(stamp).getTime() - clockAhead();
    return !isServerTime && at <= now && clockAhead() <= FOR_GOOD_MS ? at : momentOf(stamp, now);
  };
  const recorded = recorded_at && !isSoon ? savedThen(recorded_at) : now;
  // a position may bear the satellites' time, which is right
  const fixed = fix_at ? momentOf(fix_at, Math.min(recorded, now) + MINUTE_MS) : now;
  const stampOf = (stamp: string | null, at: number) =>
    stamp && at !== isoToDate(stamp).getTime() ? localStampSeconds(at) : stamp;
  return {
    recorded_at: now - recorded >= SOON_MS ? stampOf(recorded_at, recorded) : null,
    fix_at: fixed <= now ? stampOf(fix_at, fixed) : null,
  };
}
