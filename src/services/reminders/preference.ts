import { shared } from '@/core/shared';
import { readPref, writePref } from '@/core/theme';

const on = shared(true);
let chosen = false;

/** Settles once the stored choice is in force. */
export const preferenceReady = readPref('reminders').then((stored) => {
  if (!chosen) on.set(stored !== '0');
});

export const remindersOn = on.now;

export const useRemindersOn = on.useNow;

export function setRemindersOn(next: boolean): void {
  chosen = true;
  on.set(next);
  void writePref('reminders', next ? '1' : '0');
}
