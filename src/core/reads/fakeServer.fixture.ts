import { act } from '@testing-library/react-native';
import { ApiError, api } from '@/core/client';
import { markNet } from '@/core/client/offline';
import { cache } from './cache';

/** For tests: what the app reads of the server, which answers each path with its name. */
export const get = jest.spyOn(api, 'get');

export const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

/** Keeps the next read waiting until the test lets the server answer. */
export function hold() {
  const held = { resolve: (_: unknown) => {}, reject: (_: ApiError) => {} };
  get.mockImplementationOnce(
    () =>
      new Promise((resolve, reject) => {
        Object.assign(held, { resolve, reject });
      }),
  );
  const answer = (data: unknown) => {
    held.resolve(data);
    return pass(1);
  };
  const fail = (status: number) => {
    held.reject(new ApiError(status, 'نشد'));
    return pass(1);
  };
  return { answer, fail };
}

export function freshServer() {
  jest.useFakeTimers();
  get.mockReset().mockImplementation(async (path) => ({ path }));
  markNet(true);
  cache.clear();
}
