import {
  ApiError,
  api,
  isTurnedAway,
  itemMode,
  type ModeTag,
  noAnswer,
  sessionNumber,
  type Verbs,
} from '@/core/client';

/** Sends in the mode of one entry, and nothing once another session has begun. */
export interface Sender extends Verbs {
  session: number;
}

/** A body is small. Without an answer by then it goes out again, and the server knows it by its id. */
const LONGEST_MS = 60_000;

/** A phone learns only from a failure that its line is gone: what was posted then may have arrived. */
const SIGN_MS = 8000;

/** While no form waits, a line that is only slow has time to answer. */
const LONGEST_SIGN_MS = 20_000;

/** A gateway answers with a page, whatever its status: only what names an error, or its code, is the server's word. */
const isOwnRefusal = (failure: unknown): failure is ApiError =>
  failure instanceof ApiError &&
  failure.status > 0 &&
  (typeof failure.data.error === 'string' || failure.code !== undefined);

/** Whether the server itself answers. Asked first, so that nothing goes out into a dead line. `isAwaited`: a form waits. */
export async function isThere(session: number, isAwaited: boolean): Promise<boolean> {
  const answers = await api
    .with({ session, timeout: isAwaited ? SIGN_MS : LONGEST_SIGN_MS })
    .get<unknown>('/app-version')
    .then((answer) => typeof answer === 'object', isOwnRefusal);
  return answers && sessionNumber() === session;
}

/** Whatever waits on the phone to be sent; it goes out in the mode in which it was made, which `itemTag` writes into it. */
export interface Queued extends ModeTag {
  id: string;
  /** It has gone out before, and no answer came: the server may have it. */
  asked?: true;
}

/** `asks` runs before each post; when it rejects, nothing goes out. */
export function senderFor(entry: Queued, session: number, asks: () => Promise<void>): Sender {
  const server = api.with({ as: itemMode(entry), session, timeout: LONGEST_MS });
  return {
    ...server,
    session,
    async post<T>(path: string, body?: unknown) {
      await asks();
      return server.post<T>(path, body).catch((failure) => {
        const isWord = isOwnRefusal(failure) && !(entry.asked && isTurnedAway(failure));
        throw isWord ? failure : noAnswer('unreachable');
      });
    },
  };
}
