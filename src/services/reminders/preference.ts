import { useSyncExternalStore } from 'react';
import { readPref, writePref } from '@/core/theme';

let on = true;
let chosen = false;
const subscribers = new Set<() => void>();

function publish(next: boolean) {
  on = next;
  for (const told of [...subscribers]) told();
}

function subscribe(told: () => void) {
  subscribers.add(told);
  return () => {
    subscribers.delete(told);
  };
}

/** Settles once the stored choice is in force. */
export const preferenceReady = readPref('reminders').then((stored) => {
  if (!chosen) publish(stored !== '0');
});

export const remindersOn = () => on;

export const useRemindersOn = () => useSyncExternalStore(subscribe, remindersOn);

export function setRemindersOn(next: boolean): void {
  chosen = true;
  publish(next);
  void writePref('reminders', next ? '1' : '0');
}
