import { ApiError } from './ApiError';
import { isModeRefusal } from './modes';
import { isOffline } from './offline';

/*
 * What to ask of a failure:
 *
 * | to know whether …                                                 | take                             |
 * |-------------------------------------------------------------------|----------------------------------|
 * | the change may be made all the same: look before it is sent again | `leavesOpen`                     |
 * | it hardly can be, because the phone was offline before and after  | `hasStayed`, beside `leavesOpen` |
 * | the screen shows what no longer holds, and has to be read again   | `isOutdated`                     |
 * | something that waits on the phone goes out again, or was refused  | `meansWait`                      |
 * | … by the status of the answer alone                               | `failureMeans`                   |
 * | the server refused a call without a look at what it brought       | `isTurnedAway`                   |
 * | the server may be without what the path stands for                | `isUnknownPath`                  |
 *
 * Whoever looks at the server before a change throws the failure of that look as `unsent`: the change never went out, and
 * `leavesOpen` is false.
 */

/** The look before a change has failed, so the change wasn't sent at all. */
class Unsent extends ApiError {}

/** The failure of the look before a change: its text also tells the user that nothing has changed. */
export const unsent = (failure: unknown): unknown =>
  failure instanceof ApiError
    ? new Unsent(failure.status, `${failure.message} چیزی تغییر نکرد.`, failure.data)
    : failure;

/** The server may do better next time, or has even done what was asked: no answer, too slow, or its own fault. */
export const leavesOpen = (failure: unknown): boolean =>
  failure instanceof ApiError &&
  !(failure instanceof Unsent) &&
  (failure.status === 0 || failure.status === 408 || failure.status >= 500);

/** There was no way to the server before the call, and there is none now: it has hardly left the phone. */
export const hasStayed = (failure: unknown, wasOffline: boolean): boolean =>
  wasOffline && isOffline() && failure instanceof ApiError && failure.data.cause === 'unreachable';

/** The server knows it otherwise than the screen shows it: somebody was quicker, it is gone, or a right has ended. */
export const isOutdated = (failure: unknown): boolean =>
  failure instanceof ApiError && [403, 404, 409].includes(failure.status);

/**
 * What the failure of something that waits on the phone means for it, by the status of the answer: it goes out
 * later, also after another sign-in, or the server won't have it.
 */
export const failureMeans = (status?: number): 'wait' | 'refuse' =>
  status === undefined || [0, 401, 408].includes(status) || status >= 500 ? 'wait' : 'refuse';

/**
 * Whether something that waits on the phone goes out again after this failure, whatever was thrown. One that is no answer
 * of the server says nothing against what was sent.
 */
export const meansWait = (failure: unknown): boolean =>
  failureMeans(failure instanceof ApiError ? failure.status : undefined) === 'wait';

/** The call was turned away before the server had looked at what it brought. */
export const isTurnedAway = (failure: ApiError): boolean =>
  failure.status === 429 || isModeRefusal(failure.status, failure.data);

/**
 * The server doesn't know the path: it is older than the app, or a feature is off. Its own word for that is the status 404.
 * Many servers send a page instead, but so does a gateway that is out of order: nothing that the phone has may go for one.
 */
export const isUnknownPath = (failure: unknown): failure is ApiError =>
  failure instanceof ApiError && (failure.status === 404 || failure.data.page === 404);
