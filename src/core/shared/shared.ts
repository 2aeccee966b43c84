import { useSyncExternalStore } from 'react';

/** One value for the whole app: workers change it, and whoever shows it is drawn again. */
export interface Shared<Value> {
  now(): Value;
  set(next: Value): void;
  /** Gives the function that removes the listener. */
  listen(told: () => void): () => void;
  /** For components. The compiler knows a hook by such a name: a plain `use` it would call once and never again. */
  useNow(): Value;
}

/**
 * Draws a component again at each change of a shared value that it has from a state or an argument; others call the
 * value's own `useNow`. A component that calls a hook which it holds in a variable is left as it is by the compiler, and
 * draws everything below it at each change.
 */
export const useShared = <Value>({ listen, now }: Pick<Shared<Value>, 'listen' | 'now'>): Value =>
  useSyncExternalStore(listen, now, now);

/** A listener that fails must not spoil the work that woke it. */
export function tell(listener: () => void): void {
  try {
    listener();
  } catch (error) {
    console.error(error);
  }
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
      [...listeners].forEach(tell);
    },
    listen,
    useNow: () => useSyncExternalStore(listen, now, now),
  };
}
