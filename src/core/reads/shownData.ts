import type { ApiRead } from './ApiRead';

/** The server no longer shows this user what was read: it isn't there, or not his any more. */
export const isTakenAway = ({ error, isPrevious }: ApiRead<unknown>): boolean =>
  !isPrevious && !!error && [403, 404].includes(error.status);

/**
 * What may stand on the page: not the answer to another query once the one that was asked for failed, and nothing that
 * the server has taken away meanwhile.
 */
export const shownData = <Data>(read: ApiRead<Data>): Data | undefined =>
  (read.error && read.isPrevious) || isTakenAway(read) ? undefined : read.data;
