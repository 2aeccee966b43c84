import type { ApiRead } from './ApiRead';

/** The server no longer shows it to this user: not found, or not his any more. */
const TAKEN_AWAY = [403, 404];

/**
 * What may stand on the page: not the answer to another query once the one that was asked for failed, and nothing that
 * the server has taken away meanwhile.
 */
export const shownData = <Data>(read: ApiRead<Data>): Data | undefined =>
  read.error && (read.isPrevious || TAKEN_AWAY.includes(read.error.status)) ? undefined : read.data;
