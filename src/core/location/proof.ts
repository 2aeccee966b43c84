import { byPhone } from '@/core/client/clockAhead';
import type { Fix } from '@/platform/location/types';

export const TRUST_FA = {
  device: 'موقعیت دستگاه',
  mocked: 'موقعیت ساختگی (برنامه تغییر GPS)',
  browser: 'موقعیت مرورگر',
};

/** A position that shows where the user stood. The server judges distance and lateness. */
export interface LocationProof {
  lat: number;
  lng: number;
  /** In metres; null when the phone gives none. */
  accuracy: number | null;
  /** When the fix was taken, in ms of the phone's clock. */
  at: number;
  trust: 'device' | 'mocked';
}

/** The largest accuracy, in metres, with which a fix may teach a place its position. */
export const LEARN_MAX_ACC_M = 100;

const UNKNOWN_ACCURACY_M = 5000;

/** The phone's clock and the satellites' may tell a moment of the past a little differently. */
const CLOCK_SLACK_MS = 10_000;

export const proofOf = ({ mocked, ...fix }: Fix): LocationProof => ({
  ...fix,
  at: byPhone(fix.at, Date.now() + CLOCK_SLACK_MS),
  trust: mocked ? 'mocked' : 'device',
});

/** Whether a new fix replaces the kept one: a second of age weighs as much as a metre of accuracy. */
export function betterFix(kept: LocationProof | null, next: LocationProof, now = Date.now()): boolean {
  if (!kept) return true;
  if (kept.trust === 'mocked' && next.trust !== 'mocked') return true;
  const score = (proof: LocationProof) =>
    (proof.accuracy ?? UNKNOWN_ACCURACY_M) + Math.max(0, now - proof.at) / 1000;
  return score(next) <= score(kept);
}

const EARTH_DIAMETER_M = 12_742_000;

const radians = (degrees: number) => (degrees * Math.PI) / 180;

export function distanceM(lat1: number, lng1: number, lat2: number, lng2: number): number {
  const squaredSine = (degrees: number) => Math.sin(radians(degrees) / 2) ** 2;
  const chord =
    squaredSine(lat2 - lat1) + Math.cos(radians(lat1)) * Math.cos(radians(lat2)) * squaredSine(lng2 - lng1);
  return EARTH_DIAMETER_M * Math.asin(Math.sqrt(chord));
}
