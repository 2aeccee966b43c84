import { sessionNumber } from '@/core/client';
import { readPref, writePref } from '@/core/theme';
import { cancel, permitted, schedule } from './notifications';
import { preferenceReady, remindersOn } from './preference';

let repIsHere = false;

/** Kept by the worker: reminders are for whoever acts as a rep. */
export function setRepIsHere(here: boolean): void {
  repIsHere = here;
}

/** Schedules when notifications may show, and answers whether they may. */
export async function remind(ask: boolean): Promise<boolean> {
  const session = sessionNumber();
  const allowed = await permitted(ask);
  // while the phone asked, the rep may have signed out or switched reminders off
  const wanted = session === sessionNumber() && repIsHere && remindersOn();
  if (allowed && wanted) await schedule();
  return allowed;
}

/** At each start of a rep's session. The app asks by itself once for each phone. */
export async function startReminders(): Promise<void> {
  await preferenceReady;
  if (!remindersOn()) return cancel();
  const asked = (await readPref('reminders.asked')) === '1';
  await remind(!asked);
  if (!asked) await writePref('reminders.asked', '1');
}
