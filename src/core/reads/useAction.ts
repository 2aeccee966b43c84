import { useState } from 'react';
import {
  hasStayed,
  isOffline,
  isOutdated,
  leavesOpen,
  noAnswer,
  sessionNumber,
  whileItLasts,
} from '@/core/client';
import { inTurn } from '@/core/files';
import { markStale, refreshBriefly } from './refresh';
import { untilRead } from './untilRead';
import { useInView } from './useInView';

export interface ActionOptions<Reply, Input> {
  /**
   * Every read whose path begins with one of these texts is read again after the change. Its handlers run when
   * the screen is up to date, or after 5 s.
   */
  invalidate?: readonly string[];
  /**
   * The change stays `pending` until its own screen shows what became of it: until the reads that it names there were
   * read again, also after a failure that leaves that open. Its handlers run at once.
   */
  untilRead?: boolean;
  /**
   * The form begins with what the page shows, so its handlers wait for that for 20 s: whoever opens it again would find
   * there what stood before his own save.
   */
  isForm?: boolean;
  onSuccess?: (reply: Reply, input: Input) => void;
  /** Changes with the same queue are sent strictly one after another, from whatever row or screen. */
  queue?: string;
  /**
   * Reads again also after a failure that leaves open whether the server made the change, or that says that the
   * screen is out of date.
   */
  refreshWhenUnsure?: boolean;
}

interface Handlers<Reply, Input> {
  onSuccess?: (reply: Reply, input: Input) => void;
  /** `mayBeMade`: the server may have made the change all the same (see `errorText`). */
  onError?: (error: unknown, input: Input, mayBeMade: boolean) => void;
  /** It is `pending` no more. */
  onEnd?: () => void;
}

interface Outcome<Reply, Input> {
  /** What the running or last change was given. */
  variables: Input | undefined;
  data: Reply | undefined;
  error: unknown;
  isError: boolean;
}

export interface Action<Reply, Input> extends Outcome<Reply, Input> {
  /** Starts the change. A failure goes to `onError`, and is kept in `error`. */
  mutate: (input: Input, handlers?: Handlers<Reply, Input>) => void;
  /** Starts the change, and gives its reply, also beyond the session's end; rejects when the change failed. */
  mutateAsync: (input: Input) => Promise<Reply>;
  isPending: boolean;
  /** What each change under way was given: a long list, whose rows come and go, keeps those busy. */
  pending: readonly Input[];
  /** Forgets the last outcome. */
  reset: () => void;
}

const NOTHING = { variables: undefined, data: undefined, error: null, isError: false };

/** What waited for its turn doesn't go out under another account. */
async function whileSignedIn<Reply>(session: number, change: () => Promise<Reply>): Promise<Reply> {
  if (sessionNumber() !== session) throw noAnswer('stopped');
  return change();
}

const isUnsure = (error: unknown) => leavesOpen(error) || isOutdated(error);

async function send<Reply, Input>(
  change: (input: Input) => Promise<Reply>,
  input: Input,
  { invalidate = [], queue, refreshWhenUnsure, untilRead: waits, isForm }: ActionOptions<Reply, Input>,
): Promise<Reply> {
  const session = sessionNumber();
  try {
    const reply = await (queue === undefined
      ? change(input)
      : inTurn(`change ${queue}`, () => whileSignedIn(session, () => change(input))));
    // null: its user has thought better of it, and waits for nothing; what the server refused before may be news
    if (reply === null) void markStale(invalidate);
    else if (!waits) await refreshBriefly(invalidate, isForm);
    return reply;
  } catch (error) {
    if (refreshWhenUnsure && !waits && isUnsure(error)) void markStale(invalidate);
    throw error;
  }
}

/**
 * A change on the server. Its handlers run also when its row or screen has gone by then, but never in another session.
 */
export function useAction<Reply, Input = void>(
  change: (input: Input) => Promise<Reply>,
  options: ActionOptions<Reply, Input> = {},
): Action<Reply, Input> {
  const [running, setRunning] = useState<readonly { input: Input }[]>([]);
  const [last, setLast] = useState<Outcome<Reply, Input>>(NOTHING);
  const inView = useInView();

  const run = (input: Input, onEnd?: () => void): Promise<Reply> => {
    const mine = { input };
    const wasOffline = isOffline();
    const end = async (outcome: Partial<Outcome<Reply, Input>>, mayBeMade: boolean) => {
      setLast({ ...NOTHING, variables: input, ...outcome });
      if (options.untilRead && mayBeMade) await untilRead(options.invalidate ?? [], inView);
      setRunning((all) => all.filter((one) => one !== mine));
      onEnd?.();
    };
    setRunning((all) => [...all, mine]);
    setLast(NOTHING);
    const sent = send(change, input, options);
    sent.then(
      (data) => end({ data }, data !== null),
      (error) => end({ error, isError: true }, isUnsure(error) && !hasStayed(error, wasOffline)),
    );
    return sent;
  };

  const mutateAsync = async (input: Input) => {
    const session = sessionNumber();
    const reply = await run(input);
    if (sessionNumber() === session) options.onSuccess?.(reply, input);
    return reply;
  };

  const mutate = (input: Input, handlers: Handlers<Reply, Input> = {}) => {
    const wasOffline = isOffline();
    whileItLasts(run(input, handlers.onEnd)).then(
      (reply) => {
        options.onSuccess?.(reply, input);
        handlers.onSuccess?.(reply, input);
      },
      (error) => handlers.onError?.(error, input, leavesOpen(error) && !hasStayed(error, wasOffline)),
    );
  };

  const latest = running.at(-1);
  return {
    ...last,
    variables: latest ? latest.input : last.variables,
    isPending: !!latest,
    pending: running.map(({ input }) => input),
    mutate,
    mutateAsync,
    reset: () => setLast(NOTHING),
  };
}
