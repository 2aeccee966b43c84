import {
  ApiError,
  api,
  isOffline,
  itemMode,
  type ModeTag,
  meansWait,
  type StoredUpload,
  sessionNumber,
  type UploadKind,
  uploadFile,
  type Verbs,
} from '@/core/client';
import { tell } from '@/core/shared';
import type { LocalFile } from '@/platform/files/types';

/** Whatever waits on the phone to be sent; it goes out in the mode in which it was made. */
export interface Queued extends ModeTag {
  id: string;
}

/** Sends in the mode of one entry, and nothing once another session has begun. */
export interface Sender extends Verbs {
  upload(file: LocalFile, customer: string, kind?: UploadKind): Promise<StoredUpload>;
}

/** What a feature says about the entries of one account. */
export interface Waiting<Entry, Reply> {
  /** Settles when what waits is known. */
  ready(): Promise<unknown>;
  /** Those that may go out now, in their order; asked again before each one. */
  queued(): readonly Entry[];
  /** Marks it as being sent, and gives it as it is by now: none when it was opened or deleted meanwhile. */
  take(entry: Entry): Promise<Entry | undefined>;
  send(entry: Entry, server: Sender): Promise<Reply>;
  /** The server has it: takes it out. */
  sent(entry: Entry, reply: Reply): Promise<unknown>;
  /** Back into its place. */
  waits(entry: Entry): Promise<unknown>;
  refused(entry: Entry, failure: unknown): Promise<unknown>;
}

/** Word for the user whose entry it is; nobody else hears of it. */
export interface Told<Entry, Reply> {
  sent(entry: Entry, reply: Reply): void;
  refused(entry: Entry, failure: unknown): void;
}

/** A body is small. Without an answer by then it goes out again, and the server knows it by its id. */
const LONGEST_MS = 60_000;

const senderFor = (entry: Queued, session: number): Sender => ({
  ...api.with({ as: itemMode(entry), session, timeout: LONGEST_MS }),
  upload: (file, customer, kind) => uploadFile(file, customer, kind, undefined, itemMode(entry), session),
});

/** What fails beside the request itself stops neither this run nor later ones. */
async function step<T>(work: () => Promise<T>): Promise<T | undefined> {
  try {
    return await work();
  } catch (error) {
    console.error(error);
  }
}

/** Once, a missing answer is the line's fault; the second time it counts like a failure of the server or the app. */
const faultOf = (failure: unknown) => (failure instanceof ApiError && failure.status < 500 ? 1 : 2);

type Outcome<Reply> = { reply: Reply } | { failure: unknown };

type Kick = (force: boolean) => void;

export interface Outbox<Entry, Reply> {
  /**
   * Sends what waits, one after another and one run at a time. A failure that means "wait" ends the run. While the
   * server can't be reached it does nothing, unless it is forced to.
   */
  run(user: string, told: Told<Entry, Reply>, force?: boolean): Promise<void>;
  /** Asks the worker for a run; nothing happens when there is none. */
  kick(force?: boolean): void;
  /** For the worker: from now on it answers the kicks. Gives the function that ends this. */
  serve(worker: Kick): () => void;
}

/** The one sender of a feature's queue. */
export function outbox<Entry extends Queued, Reply>(
  waitingOf: (user: string) => Waiting<Entry, Reply>,
): Outbox<Entry, Reply> {
  /** The session whose run is under way. One that still waits for its answer doesn't hold up the next account. */
  let running: number | undefined;
  /** How much went wrong with an entry, by the time of its last failure. */
  const faults = new Map<string, number>();
  /** All others go first, so that no bad entry blocks the rest. */
  const isBehind = (id: string) => (faults.get(id) ?? 0) >= 2;
  /** Nothing sends these again, whatever happened after the answer. */
  const arrived = new Set<string>();

  async function sendAll(user: string, told: Told<Entry, Reply>, session: number) {
    const waiting = waitingOf(user);
    const tried = new Set<string>();
    const isOurs = () => sessionNumber() === session;

    const next = () => {
      const queued = waiting.queued().filter(({ id }) => !tried.has(id) && !arrived.has(id));
      const failed = [...faults.keys()].flatMap((id) => queued.filter((entry) => entry.id === id));
      return queued.find(({ id }) => !isBehind(id)) ?? failed[0];
    };

    /** Answers whether the run goes on. */
    async function sendOne(entry: Entry): Promise<boolean> {
      const own = await step(() => waiting.take(entry));
      if (!own) return true;
      const wasAway = isOffline();
      const outcome: Outcome<Reply> = await Promise.resolve()
        .then(() => waiting.send(own, senderFor(own, session)))
        .then(
          (reply) => ({ reply }),
          (failure: unknown) => ({ failure }),
        );

      const before = faults.get(own.id) ?? 0;
      faults.delete(own.id);
      if ('reply' in outcome) {
        arrived.add(own.id);
        await step(() => waiting.sent(own, outcome.reply));
        if (isOurs()) tell(() => told.sent(own, outcome.reply));
        return true;
      }
      if (meansWait(outcome.failure)) {
        // without a connection no entry is to blame
        const fault = isOurs() && !wasAway ? faultOf(outcome.failure) : 0;
        faults.set(own.id, before + fault);
        await step(() => waiting.waits(own));
        return false;
      }
      await step(() => waiting.refused(own, outcome.failure));
      if (isOurs()) tell(() => told.refused(own, outcome.failure));
      return true;
    }

    await waiting.ready();
    for (let entry = next(); entry && isOurs(); entry = next()) {
      tried.add(entry.id);
      if (!(await sendOne(entry))) return;
    }
  }

  const run: Outbox<Entry, Reply>['run'] = async (user, told, force = false) => {
    const session = sessionNumber();
    if (running === session || (isOffline() && !force)) return;
    running = session;
    await step(() => sendAll(user, told, session));
    if (running === session) running = undefined;
  };

  let worker: Kick | undefined;

  return {
    run,
    kick: (force = false) => worker?.(force),
    serve(send) {
      worker = send;
      return () => {
        if (worker === send) worker = undefined;
      };
    },
  };
}
