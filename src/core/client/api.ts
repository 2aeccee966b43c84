import type { Mode } from './account';
import type { Query } from './addresses';
import { request } from './request';

const READ_MS = 30_000;

export interface Verbs {
  get<T>(path: string, query?: Query, timeout?: number, signal?: AbortSignal): Promise<T>;
  post<T>(path: string, body?: unknown, signal?: AbortSignal): Promise<T>;
  put<T>(path: string, body?: unknown): Promise<T>;
  patch<T>(path: string, body?: unknown): Promise<T>;
  delete<T>(path: string, query?: Query): Promise<T>;
}

const verbs = (as?: Mode): Verbs => ({
  get: (path, query, timeout = READ_MS, signal) => request('GET', path, { query, timeout, signal, as }),
  post: (path, body = {}, signal) => request('POST', path, { body, signal, as }),
  put: (path, body = {}) => request('PUT', path, { body, as }),
  patch: (path, body = {}) => request('PATCH', path, { body, as }),
  delete: (path, query) => request('DELETE', path, { query, as }),
});

export const api = {
  ...verbs(),
  /** The same verbs in a given mode, whatever the client's is: for entries that waited on the phone. */
  as: (mode: Mode): Verbs => verbs(mode),
};
