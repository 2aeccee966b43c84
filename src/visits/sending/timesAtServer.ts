import { clockAhead } from '@/core/client';
import { localStampSeconds } from '@/core/format';
import { isoToDate } from '@/visits/state';
import type { VisitPayload } from './types';

/** Sent so soon, a visit didn't wait: the server's own clock counts. */
const SOON_MS = 120_000;
const MINUTE_MS = 60_000;

type Stamps = Pick<VisitPayload, 'recorded_at' | 'fix_at'>;

/**
 * The stamps of a visit by the server's clock. The phone's may have been ahead, and may be so still: then its own are moved
 * back. What lies ahead all the same goes out as none, because the server's own time is nearer.
 */
export function timesAtServer({ recorded_at, fix_at }: Stamps): Stamps {
  const now = Date.now() - clockAhead();
  /** Nothing that the phone wrote down happened after `end`. */
  const notAfter = (end: number, stamp: string | null) => {
    const at = stamp ? isoToDate(stamp).getTime() : now;
    return at > end ? at - clockAhead() : at;
  };
  const recorded = notAfter(now, recorded_at);
  // a position may bear the satellites' time, which is right
  const fixed = notAfter(Math.min(recorded, now) + MINUTE_MS, fix_at);
  const stampOf = (stamp: string | null, at: number) =>
    stamp && at !== isoToDate(stamp).getTime() ? localStampSeconds(at) : stamp;
  return {
    recorded_at: now - recorded >= SOON_MS ? stampOf(recorded_at, recorded) : null,
    fix_at: fixed <= now ? stampOf(fix_at, fixed) : null,
  };
}
