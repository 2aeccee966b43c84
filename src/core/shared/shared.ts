import { useSyncExternalStore } from 'react';

/** One value for the whole app: workers change it, and whoever shows it is drawn again. */
export interface Shared<Value> {
  now(): Value;
  set(next: Value): void;
  /** Gives the function that removes the listener. */
  listen(told: () => void): () => void;
  use(): Value;
}

export function shared<Value>(first: Value): Shared<Value> {
  let value = first;
  const listeners = new Set<() => void>();
  const now = () => value;
  const listen = (told: () => void) => {
    const own = () => told(); // two workers may hand in the same function
    listeners.add(own);
    return () => void listeners.delete(own);
  };
  return {
    now,
    set(next) {
      if (Object.is(next, value)) return;
      value = next;
      for (const told of [...listeners]) told();
    },
    listen,
    use: () => useSyncExternalStore(listen, now, now),
  };
}
