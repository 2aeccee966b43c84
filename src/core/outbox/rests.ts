import { ApiError } from '@/core/client';

/** From its second failure on an entry rests: one that never gets through would use up line and battery. */
const REST_MS = 5000;
const LONGEST_REST_MS = 300_000;

/** What went wrong with an entry while the server was there. */
interface Faults {
  times: number;
  /** All others go first, so that no bad entry blocks the rest. */
  isBehind: boolean;
  restsUntil: number;
}

/** Once, a missing answer is the line's fault; the second time it counts like a failure of the server or the app. */
const isOfLine = (failure: unknown) => failure instanceof ApiError && failure.status < 500;

/** Remembers which entries of a queue have failed, for as long as the app runs. */
export function rests() {
  /** By the time of the last failure. */
  const faults = new Map<string, Faults>();
  return {
    blame(id: string, failure: unknown): void {
      const times = (faults.get(id)?.times ?? 0) + 1;
      const rest = times > 1 ? Math.min(LONGEST_REST_MS, REST_MS * 2 ** (times - 2)) : 0;
      faults.delete(id);
      faults.set(id, { times, isBehind: times > 1 || !isOfLine(failure), restsUntil: Date.now() + rest });
    },
    forgive: (id: string): void => void faults.delete(id),
    isResting(id: string): boolean {
      const left = (faults.get(id)?.restsUntil ?? 0) - Date.now();
      // no rest is longer: a clock that was ahead has been put right
      return left > 0 && left <= LONGEST_REST_MS;
    },
    /** The first of a queue that hasn't failed, else the one whose failure is the longest ago. */
    next<Entry extends { id: string }>(queued: readonly Entry[]): Entry | undefined {
      const failed = [...faults.keys()].flatMap((id) => queued.filter((entry) => entry.id === id));
      return queued.find(({ id }) => !faults.get(id)?.isBehind) ?? failed[0];
    },
  };
}
