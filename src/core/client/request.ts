import { tell } from '@/core/shared';
import { ApiError } from './ApiError';
import type { Mode } from './account';
import { type Query, url } from './addresses';
import { auth, bearer } from './auth';
import { appVersionHeader } from './buildTag';
import { compareClocks } from './clockAhead';
import { isModeRefusal, modeHeaders } from './modes';
import { answersSoFar, markNet } from './offline';
import { parseAnswer } from './parseAnswer';
import { sessionNumber } from './sessionNumber';
import { timeLimit } from './timeLimit';

export interface RequestOptions {
  query?: Query;
  /** Sent as JSON. */
  body?: unknown;
  /** Sent as they are. */
  raw?: Uint8Array<ArrayBuffer>;
  /** Milliseconds until the whole answer must be there. */
  timeout?: number;
  signal?: AbortSignal;
  /** The mode to send in; the client's own when absent. */
  as?: Mode;
  /** The only session in which it may go out; any when absent. */
  session?: number;
  /** Reads the text of a JSON answer, where that is long enough to hold up the app. */
  parse?: (text: string) => unknown;
}

/** The phone sets no limit of its own, and a call must not hang for ever. */
const LONGEST_MS = 300_000;

const NO_ANSWER = {
  stopped: 'متوقف شد.',
  slow: 'اتصال اینترنت بسیار کند است؛ دوباره تلاش کنید.',
  unreachable: 'به سرور دسترسی نیست؛ اتصال اینترنت را بررسی کنید.',
};

export function noAnswer(cause: keyof typeof NO_ANSWER): ApiError {
  return new ApiError(0, NO_ANSWER[cause], { error: NO_ANSWER[cause], cause });
}

/** The time was up before the answer was there. */
export const wasSlow = (failure: unknown): boolean =>
  failure instanceof ApiError && failure.data.cause === 'slow';

function refused(status: number, answer: unknown): ApiError {
  const data = typeof answer === 'object' && answer !== null ? (answer as Record<string, unknown>) : {};
  const byStatus =
    status >= 500
      ? 'خطایی در سرور رخ داد؛ چند لحظه بعد دوباره تلاش کنید.'
      : 'ارتباط با سرور برقرار نشد؛ دوباره تلاش کنید.';
  return new ApiError(status, typeof data.error === 'string' ? data.error : byStatus, data);
}

/** Undefined for JSON that can't be read. */
async function read(response: Response, parse = parseAnswer): Promise<unknown> {
  const text = await response.text();
  if (!response.headers.get('content-type')?.includes('application/json')) return text;
  try {
    return text ? await parse(text) : {};
  } catch {
    return undefined;
  }
}

/** A gateway has answered, or the network's own sign-in: that says nothing of what was asked, whatever its status. */
const isPage = (answer: unknown) => typeof answer === 'string' && /^\s*</.test(answer);

function headersOf(token: string | null, mode: Mode, { body, raw }: RequestOptions): Record<string, string> {
  const tag = appVersionHeader();
  return {
    Accept: 'application/json',
    ...modeHeaders(mode),
    ...bearer(token),
    ...(tag && { 'X-Zelvan-App': tag }),
    ...(body !== undefined && { 'Content-Type': 'application/json' }),
    ...(raw && { 'Content-Type': 'application/octet-stream' }),
  };
}

/** Every call to the server goes through here, and every failure of one is an ApiError. */
export async function request<T>(method: string, path: string, options: RequestOptions = {}): Promise<T> {
  const { signal } = options;
  if (signal?.aborted || (options.session ?? sessionNumber()) !== sessionNumber()) throw noAnswer('stopped');
  const { token } = auth;
  const mode = options.as ?? auth.mode;
  const init = {
    method,
    headers: headersOf(token, mode, options),
    body: options.raw ?? JSON.stringify(options.body),
    credentials: 'omit',
  } as const;

  let ended: 'stopped' | 'slow' | undefined;
  const control = new AbortController();
  const end = (cause: 'stopped' | 'slow') => {
    ended ??= cause;
    control.abort();
  };
  const stop = () => end('stopped');
  const callOff = timeLimit(options.timeout || LONGEST_MS, () => end('slow'));
  signal?.addEventListener('abort', stop);

  let answeredBefore = answersSoFar();
  let status: number;
  let answer: unknown;
  const begunAt = Date.now();
  try {
    const response = await fetch(url(path, options.query), { ...init, signal: control.signal });
    const endedAt = Date.now();
    markNet(true);
    answeredBefore += 1;
    status = response.status;
    answer = await read(response, options.parse);
    if (!isPage(answer)) compareClocks(begunAt, endedAt, response.headers);
    // some phones hand over the beginning of an answer that was stopped
    if (ended) throw noAnswer(ended);
  } catch {
    // one slow answer beside quick ones doesn't mean that there is no way to the server
    const others = answersSoFar() - answeredBefore;
    if (ended === undefined || (ended === 'slow' && others === 0)) markNet(false);
    throw noAnswer(ended ?? 'unreachable');
  } finally {
    callOff();
    signal?.removeEventListener('abort', stop);
  }

  // by the others it may well mean what was asked: a file that is too large
  if (isPage(answer) && (status < 300 || [401, 403, 404].includes(status)))
    throw refused(502, { page: status });
  if (status >= 200 && status < 300) {
    // a change is made, whatever is said of it; but a list that can't be read isn't an empty one
    if (answer === undefined && method === 'GET') throw refused(500, {});
    return (method === 'GET' ? answer : (answer ?? {})) as T;
  }

  // An answer to an earlier session's request says nothing about the one that is signed in now.
  if (token === auth.token) {
    if (status === 401 && path !== '/auth/login' && auth.onUnauthorized) tell(auth.onUnauthorized);
    if (mode === 'rep' && isModeRefusal(status, answer) && auth.onModeRefused) tell(auth.onModeRefused);
  }
  throw refused(status, answer);
}
