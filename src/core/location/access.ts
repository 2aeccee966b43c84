import { location } from '@/platform/location';
import { openAppSettings, openLocationSettings } from '@/platform/open';
import type { LocationError, LocationProblem } from './LocationError';

/** What keeps the app from the position; null when nothing does. */
export async function locationAccess(ask: boolean): Promise<LocationProblem | null> {
  let permission = await location.permission();
  const isEnough = permission.granted && !permission.coarse;
  if (!isEnough && permission.canAskAgain && ask) permission = await location.askPermission();
  if (!permission.granted) return permission.canAskAgain ? 'denied' : 'blocked';
  if (permission.coarse) return 'coarse';
  return (await location.isOn()) ? null : 'off';
}

/** A failure this soon after the question means that the phone never showed it. */
const NOT_SHOWN_MS = 800;

/** Answers false when the phone turned the question down by itself. */
async function wasShown(question: Promise<unknown>): Promise<boolean> {
  const asked = Date.now();
  await question;
  return Date.now() - asked >= NOT_SHOWN_MS;
}

async function askForPrecise(): Promise<void> {
  const answer = location.askPermission();
  if (!(await wasShown(answer)) && (await answer).coarse) await openAppSettings();
}

async function switchOn(): Promise<void> {
  const isDone = location.askToSwitchOn().then(
    () => true,
    () => false,
  );
  if (!(await wasShown(isDone)) && !(await isDone)) await openLocationSettings().catch(openAppSettings);
}

/** Takes the user to where the problem can be mended. Never fails. */
export async function fixAccess(problem: LocationError['kind'] | null): Promise<void> {
  const mend = {
    blocked: openAppSettings,
    coarse: askForPrecise,
    off: switchOn,
    denied: null,
    notfound: null,
  };
  await (problem && mend[problem]?.().catch(() => {}));
}
