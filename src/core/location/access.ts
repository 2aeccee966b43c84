import { location } from '@/platform/location';
import { openAppSettings, openLocationSettings } from '@/platform/open';
import type { LocationError, LocationProblem } from './LocationError';

/** What keeps the app from the position; null when nothing does. */
export async function locationAccess(ask: boolean): Promise<LocationProblem | null> {
  let permission = await location.permission();
  if (!permission.granted && permission.canAskAgain && ask) permission = await location.askPermission();
  if (!permission.granted) return permission.canAskAgain ? 'denied' : 'blocked';
  return (await location.isOn()) ? null : 'off';
}

/** A failure this soon after the question means that the phone never showed it. */
const NOT_SHOWN_MS = 800;

/** Takes the user to where the problem can be mended. Never fails. */
export async function fixAccess(problem: LocationError['kind'] | null): Promise<void> {
  if (problem === 'blocked') await openAppSettings().catch(() => {});
  if (problem !== 'off') return;
  const asked = Date.now();
  try {
    await location.askToSwitchOn();
  } catch {
    if (Date.now() - asked >= NOT_SHOWN_MS) return;
    await openLocationSettings()
      .catch(openAppSettings)
      .catch(() => {});
  }
}
