import { ApiError, isOffline, meansWait, noAnswer, sessionNumber, timeLimit } from '@/core/client';
import { shared, tell } from '@/core/shared';
import { rests } from './rests';
import { isThere, type Queued, type Sender, senderFor } from './serverWord';

/** What a feature says about the entries of one account. */
export interface OutboxRules<Entry, Reply> {
  /** Settles when what waits is known. */
  ready(): Promise<unknown>;
  /** Those that may go out now, in their order; asked again before each one. */
  queued(): readonly Entry[];
  /** One that waits, also while a form holds it back. */
  find(id: string): Entry | undefined;
  /** Marks it as being sent, and gives it as it is by now: none when it was opened or deleted meanwhile. */
  take(entry: Entry): Promise<Entry | undefined>;
  send(entry: Entry, server: Sender): Promise<Reply>;
  /**
   * It is about to be posted: writes down that the server may have it. Answers false when that can't be written: then
   * it doesn't go out, because after the next start a correction of it could be lost.
   */
  asks?(entry: Entry): Promise<boolean>;
  /** The server has it: takes it out. */
  sent(entry: Entry, reply: Reply): Promise<unknown>;
  /** Back into its place. `asked`: it has gone out this time. */
  waits(entry: Entry, failure: unknown, asked: boolean): Promise<unknown>;
  refused(entry: Entry, failure: unknown): Promise<unknown>;
}

/** Word for the user whose entry it is; nobody else hears of it. */
export interface Told<Entry, Reply> {
  sent(entry: Entry, reply: Reply): void;
  refused(entry: Entry, failure: unknown): void;
}

const NO_ROOM = 'فضای گوشی پر است؛ پس از خالی کردن آن فرستاده می‌شود.';

/** Why an entry stays on the phone, where that is the phone's fault and the user can mend it. */
export const phoneFault = (failure: unknown): string | undefined =>
  failure instanceof ApiError && failure.message === NO_ROOM ? NO_ROOM : undefined;

/** What fails beside the request itself stops neither this run nor later ones. */
async function step<T>(work: () => Promise<T>): Promise<T | undefined> {
  try {
    return await work();
  } catch (error) {
    console.error(error);
  }
}

/** What became of an entry: stored, refused, or left to wait. */
export type Outcome<Reply> =
  | { reply: Reply }
  /** `asked`: it has gone out, so that the server may have it. `isGoing`: the time was up, and it is still on its way. */
  | { failure: unknown; waits: boolean; asked: boolean; isGoing?: true };

interface Worker<Entry, Reply> {
  run(force: boolean): void;
  told: Told<Entry, Reply>;
}

export interface Outbox<Entry, Reply> {
  /**
   * Sends what waits, one after another and one run at a time. A failure that means "wait" ends the run. While the
   * server can't be reached it does nothing. By force it runs all the same, also beside a run that is busy.
   */
  run(user: string, told: Told<Entry, Reply>, force?: boolean): Promise<void>;
  /**
   * Sends one entry at once, beside any run, and answers what became of it. After so many ms it counts as waiting: the
   * sending goes on, and the worker tells the user of its end. `session` is the one in which the user asked for it.
   */
  sendNow(user: string, id: string, ms: number, session?: number): Promise<Outcome<Reply>>;
  /** The entries that a form is waiting for: a list would show them as left behind. */
  useAwaited(): readonly string[];
  /** Asks the worker for a run; nothing happens when there is none. */
  kick(force?: boolean): void;
  /** For the worker: from now on it answers the kicks. Gives the function that ends this. */
  serve(worker: Worker<Entry, Reply>): () => void;
}

/** The one sender of a feature's queue. `waitingOf` knows only what this user made: the phone may hold other accounts' work. */
export function outbox<Entry extends Queued, Reply>(
  waitingOf: (user: string) => OutboxRules<Entry, Reply>,
): Outbox<Entry, Reply> {
  /** The session whose run is under way. One that still waits for its answer doesn't hold up the next account. */
  let running: number | undefined;
  let worker: Worker<Entry, Reply> | undefined;
  const failed = rests();
  /** Nothing sends these again, whatever happened after the answer. */
  const arrived = new Set<string>();
  /** What is on its way, whoever began it: a form and a run that meet send an entry once. */
  const going = new Map<string, Promise<Outcome<Reply> | undefined>>();
  /** A form waits for the end of these, and says it itself. */
  const awaited = shared<readonly string[]>([]);
  const leave = (id: string) => awaited.set(awaited.now().filter((one) => one !== id));

  /** Nothing comes of an entry that was opened or deleted meanwhile. */
  async function trySending(
    waiting: OutboxRules<Entry, Reply>,
    entry: Entry,
    session: number,
  ): Promise<Outcome<Reply> | undefined> {
    const own = await step(() => waiting.take(entry));
    if (!own) return undefined;
    const { id } = own;
    let asked = false;
    const asks = async () => {
      if ((await step(async () => waiting.asks?.(own))) === false) throw new ApiError(0, NO_ROOM);
      asked = true;
    };
    const canSend = await isThere(session, awaited.now().includes(id));
    const outcome: Outcome<Reply> = await Promise.resolve()
      .then(() => {
        if (!canSend) throw noAnswer('unreachable');
        return waiting.send(own, senderFor(own, session, asks));
      })
      .then(
        (reply) => ({ reply }),
        (failure: unknown) => ({ failure, waits: meansWait(failure), asked }),
      );
    if ('reply' in outcome) {
      arrived.add(id);
      failed.forgive(id);
      await step(() => waiting.sent(own, outcome.reply));
    } else if (outcome.waits) {
      const { failure } = outcome;
      // without a connection, or room on the phone, no entry is to blame
      if (canSend && sessionNumber() === session && !phoneFault(failure)) failed.blame(id, failure);
      await step(() => waiting.waits(own, failure, asked));
    } else {
      failed.forgive(id);
      await step(() => waiting.refused(own, outcome.failure));
    }
    return outcome;
  }

  function sendOne(
    waiting: OutboxRules<Entry, Reply>,
    entry: Entry,
    session: number,
    toldNow: () => Told<Entry, Reply> | undefined,
  ): Promise<Outcome<Reply> | undefined> {
    const { id } = entry;
    const known = going.get(id);
    if (known) return known;
    const own = trySending(waiting, entry, session).then((outcome) => {
      going.delete(id);
      const told = awaited.now().includes(id) || sessionNumber() !== session ? undefined : toldNow();
      if (told && outcome) {
        if ('reply' in outcome) tell(() => told.sent(entry, outcome.reply));
        else if (!outcome.waits) tell(() => told.refused(entry, outcome.failure));
      }
      return outcome;
    });
    going.set(id, own);
    return own;
  }

  async function sendAll(user: string, told: Told<Entry, Reply>, session: number, force: boolean) {
    const waiting = waitingOf(user);
    const tried = new Set<string>();
    const isDue = ({ id }: Entry) => !tried.has(id) && !arrived.has(id) && (force || !failed.isResting(id));
    const next = () => failed.next(waiting.queued().filter(isDue));

    await waiting.ready();
    for (let entry = next(); entry && sessionNumber() === session; entry = next()) {
      tried.add(entry.id);
      const outcome = await sendOne(waiting, entry, session, () => told);
      if (outcome && 'waits' in outcome && outcome.waits) return;
    }
  }

  return {
    async run(user, told, force = false) {
      const session = sessionNumber();
      const isBusy = running === session;
      if (!force && (isBusy || isOffline())) return;
      running = session;
      await step(() => sendAll(user, told, session, force));
      if (!isBusy && running === session) running = undefined;
    },
    async sendNow(user, id, ms, session = sessionNumber()) {
      const waiting = waitingOf(user);
      const entry = waiting.find(id);
      const unsent = { failure: noAnswer('unreachable'), waits: true, asked: false };
      if (!entry || isOffline()) return unsent;
      awaited.set([...awaited.now(), id]);
      const sending = sendOne(waiting, entry, session, () => worker?.told);
      let callOff = () => {};
      const late = new Promise<Outcome<Reply>>((done) => {
        callOff = timeLimit(ms, () => {
          leave(id);
          done({ ...unsent, asked: true, isGoing: true });
        });
      });
      const outcome = await Promise.race([sending, late]);
      callOff();
      leave(id);
      return outcome ?? unsent;
    },
    useAwaited: awaited.useNow,
    kick: (force = false) => worker?.run(force),
    serve(own) {
      worker = own;
      return () => {
        if (worker === own) worker = undefined;
      };
    },
  };
}
