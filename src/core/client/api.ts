import type { Mode } from './account';
import type { Query } from './addresses';
import { type RequestOptions, request } from './request';

const READ_MS = 30_000;

export interface Verbs {
  get<T>(path: string, query?: Query, timeout?: number, signal?: AbortSignal): Promise<T>;
  post<T>(path: string, body?: unknown, signal?: AbortSignal): Promise<T>;
  put<T>(path: string, body?: unknown): Promise<T>;
  patch<T>(path: string, body?: unknown): Promise<T>;
  delete<T>(path: string, query?: Query): Promise<T>;
}

type Terms = Pick<RequestOptions, 'as' | 'session' | 'timeout' | 'parse'>;

const verbs = (terms: Terms): Verbs => ({
  get: (path, query, timeout = terms.timeout ?? READ_MS, signal) =>
    request('GET', path, { ...terms, query, timeout, signal }),
  post: (path, body = {}, signal) => request('POST', path, { ...terms, body, signal }),
  put: (path, body = {}) => request('PUT', path, { ...terms, body }),
  patch: (path, body = {}) => request('PATCH', path, { ...terms, body }),
  delete: (path, query) => request('DELETE', path, { ...terms, query }),
});

export const api = {
  ...verbs({}),
  /** Calls the server in a given mode, whatever the client's is: for entries that waited on the phone. */
  as: (mode: Mode): Verbs => verbs({ as: mode }),
  /** Calls the server on terms of its own, such as a time limit, or for one session alone. */
  with: verbs,
};
