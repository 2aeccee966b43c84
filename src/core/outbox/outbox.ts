import { ApiError, isOffline, sessionNumber } from '@/core/client';

/** No answer, a session that ended, or the server's own fault: the entry waits and goes out later. */
export const meansWait = (failure: unknown): boolean =>
  !(failure instanceof ApiError) || [0, 401, 408].includes(failure.status) || failure.status >= 500;

/** What a feature says about the entries that wait on the phone. */
export interface Waiting<Entry, Reply> {
  /** Those that may go out now, in their order; asked again before each one. */
  queued(): readonly Entry[];
  /** Marks it as being sent, and gives it as it is by now: none when it was opened or deleted meanwhile. */
  take(entry: Entry): Promise<Entry | undefined>;
  send(entry: Entry): Promise<Reply>;
  sent(entry: Entry, reply: Reply): Promise<unknown>;
  /** Back into its place. */
  waits(entry: Entry): Promise<unknown>;
  refused(entry: Entry, failure: unknown): Promise<unknown>;
}

/** Sends what waits, one after another and one run at a time. A failure that means "wait" ends the run. */
export function outbox<Entry extends { id: string }, Reply>(waiting: Waiting<Entry, Reply>) {
  let running = false;
  /** Those that the server failed at, in that order: all others go first, so that no bad entry blocks the rest. */
  const failed = new Set<string>();

  const next = () => {
    const queued = waiting.queued();
    const again = () => [...failed].flatMap((id) => queued.filter((entry) => entry.id === id))[0];
    return queued.find(({ id }) => !failed.has(id)) ?? again();
  };

  async function sendAll(session: number) {
    for (let entry = next(); entry && sessionNumber() === session; entry = next()) {
      const own = await waiting.take(entry);
      if (!own) continue;
      // only the request itself may send it back: what fails after a success must not send it twice
      const answer = await waiting.send(own).then(
        (reply) => ({ reply }),
        (failure: unknown) => ({ failure }),
      );
      if ('reply' in answer) {
        failed.delete(own.id);
        await waiting.sent(own, answer.reply);
      } else if (meansWait(answer.failure)) {
        failed.delete(own.id);
        if (answer.failure instanceof ApiError && answer.failure.status >= 500) failed.add(own.id);
        return void (await waiting.waits(own));
      } else {
        await waiting.refused(own, answer.failure);
      }
    }
  }

  /** `force`: also while the server can't be reached. */
  return async function run(force = false): Promise<void> {
    if (running || (isOffline() && !force)) return;
    running = true;
    await sendAll(sessionNumber()).finally(() => {
      running = false;
    });
  };
}
