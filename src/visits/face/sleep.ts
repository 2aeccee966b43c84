/** The user has stopped the check: there is nothing to say about it. */
export class Cancelled extends Error {}

/** Waits so many milliseconds, or rejects with `Cancelled` as soon as it is stopped. */
export const sleep = (ms: number, signal: AbortSignal): Promise<void> =>
  new Promise((done, fail) => {
    const stop = () => {
      clearTimeout(timer);
      fail(new Cancelled());
    };
    const timer = setTimeout(() => {
      signal.removeEventListener('abort', stop);
      done();
    }, ms);
    if (signal.aborted) stop();
    else signal.addEventListener('abort', stop);
  });
