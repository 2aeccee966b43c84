import { useSyncExternalStore } from 'react';

let offline = false;
const subscribers = new Set<() => void>();
const reconnectListeners = new Set<() => void>();

/** A listener that fails must not spoil the answer that woke it. */
export function tell(listener: () => void): void {
  try {
    listener();
  } catch (error) {
    console.error(error);
  }
}

function add(listeners: Set<() => void>, listener: () => void): () => void {
  const own = () => listener(); // two workers may hand in the same function
  listeners.add(own);
  return () => void listeners.delete(own);
}

/** Told by every request: did the server answer? */
export function markNet(reached: boolean): void {
  if (offline === !reached) return;
  offline = !reached;
  subscribers.forEach(tell);
  if (reached) reconnectListeners.forEach(tell);
}

/** The server can't be reached, whatever the phone says about its network. */
export const isOffline = () => offline;

const subscribe = (changed: () => void) => add(subscribers, changed);

export const useOffline = () => useSyncExternalStore(subscribe, isOffline);

/** Calls the listener whenever the server answers again; gives the function that removes it. */
export const onReconnect = (listener: () => void) => add(reconnectListeners, listener);
