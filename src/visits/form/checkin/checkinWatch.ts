import {
  betterFix,
  fixAccess,
  type LocationProblem,
  type LocationProof,
  locationAccess,
  watchCheckin,
} from '@/core/location';
import { type Shared, shared } from '@/core/shared';
import type { CustomerRef } from '@/services/customers';

/** So long without a position, and the rep is told that it takes longer. */
const SLOW_MS = 15_000;

export interface Watched {
  proof: LocationProof | null;
  problem: LocationProblem | null;
  busy: boolean;
  slow: boolean;
  /** At whose place its user has been asked for the position, or needn't be. */
  asked: CustomerRef | null;
}

const NOTHING: Watched = { proof: null, problem: null, busy: false, slow: false, asked: null };

export interface CheckinWatcher extends Pick<Shared<Watched>, 'now' | 'listen'> {
  /** Watches until the function that it gives is called; the last position stays. */
  begin(customer: CustomerRef): () => void;
  /** For another customer: what was known counts no more, and the permission may be asked for. */
  forget(): void;
  /** Takes the next position, or leads to where the problem can be mended. */
  refresh(): Promise<void>;
  /** Back in front of the rep, who may have mended the problem meanwhile. */
  lookAgain(): void;
}

/** Keeps the best position while the rep is at a customer's. */
export function checkinWatcher(): CheckinWatcher {
  const held = shared(NOTHING);
  const change = (patch: Partial<Watched>) => {
    const now = held.now();
    // a position that changes nothing comes every two seconds
    const isNew = (Object.keys(patch) as (keyof Watched)[]).some((key) => patch[key] !== now[key]);
    if (isNew) held.set({ ...now, ...patch });
  };
  let mayAsk = true;
  let takeNext = false;
  let stop: (() => void) | undefined;
  let visited: CustomerRef;

  function start(): () => void {
    let isOver = false;
    let end = () => {};
    change({ busy: true, slow: false });
    const timer = setTimeout(() => {
      const { proof } = held.now();
      if (proof) takeNext = false;
      change(proof ? { busy: false } : { slow: true });
    }, SLOW_MS);

    const settle = (patch: Partial<Watched>) => {
      clearTimeout(timer);
      change({ busy: false, slow: false, ...patch });
    };
    const findProblem = async (ask: boolean) => {
      const problem = await locationAccess(ask).catch(() => null);
      if (problem && !isOver) settle({ problem });
      return problem;
    };
    const onFix = (fix: LocationProof) => {
      if (isOver) return;
      const isTaken = takeNext || betterFix(held.now().proof, fix);
      if (isTaken) takeNext = false;
      settle({ problem: null, ...(isTaken && { proof: fix }) });
    };

    async function watch() {
      // the question itself sends the app away and back, which looks again
      const ask = mayAsk;
      mayAsk = false;
      const problem = await findProblem(ask);
      if (isOver) return;
      change({ asked: visited });
      if (problem) return;
      change({ problem: null });
      const own = await watchCheckin(onFix, () => void (isOver || findProblem(false)));
      if (isOver) own();
      else end = own;
    }
    void watch();
    return () => {
      isOver = true;
      clearTimeout(timer);
      end();
    };
  }

  const again = () => {
    if (!stop) return;
    stop();
    stop = start();
  };

  return {
    now: held.now,
    listen: held.listen,
    begin(customer) {
      stop?.();
      visited = customer;
      stop = start();
      return () => {
        stop?.();
        stop = undefined;
        change({ busy: false, slow: false });
      };
    },
    forget() {
      mayAsk = true;
      held.set(NOTHING);
    },
    async refresh() {
      const { problem } = held.now();
      if (problem === 'denied') mayAsk = true;
      else if (problem) await fixAccess(problem);
      else takeNext = true;
      again();
    },
    lookAgain() {
      if (held.now().problem) again();
    },
  };
}
