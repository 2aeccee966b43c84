import { serverNow } from '@/core/client';
import { isoDay, isoToDate, localStampSeconds } from '@/core/format';
import { distanceM, type LocationProof } from '@/core/location';
import { timesAtServer } from '@/visits/sending';
import type { VisitArrival, VisitFormData, VisitFormState, VisitPosition } from '@/visits/state';
import { placeOf, visitDistance } from '../place/places';

/** How old a position may be that shows where the rep is now. */
export const FRESH_MS = 300_000;
const HOUR_MS = 3_600_000;

type Placed = Pick<VisitFormState, 'placeId'>;

/** Whether a position is at the visit's place; null when that can't be said. */
export function isNear(
  data: VisitFormData | undefined,
  { placeId }: Placed,
  at: { lat: number; lng: number },
): boolean | null {
  if (!data) return null;
  const distance = visitDistance(data, placeOf(data.places, placeId, at), at);
  return distance === null ? null : distance <= data.max_m;
}

export const arrivalFrom = (
  customer: string,
  { lat, lng, accuracy, trust, at }: LocationProof,
): VisitArrival => ({
  customer,
  lat,
  lng,
  accuracy,
  trust,
  at: localStampSeconds(at),
  isServerTime: serverNow() !== undefined,
});

/**
 * The arrival that was noted by the phone's clock, once the server has told the time: that clock may be an hour off. Null
 * while all stays as it is, and for a visit that was recorded.
 */
export function arrivalInTime({ arrival, offline }: VisitFormState): VisitArrival | null {
  if (arrival?.isServerTime !== false || offline || serverNow() === undefined) return null;
  const { fix_at } = timesAtServer({ recorded_at: null, fix_at: arrival.at });
  return { ...arrival, at: fix_at ?? localStampSeconds(Date.now()), isServerTime: true };
}

export const positionOf = ({ lat, lng, accuracy, trust }: VisitPosition): VisitPosition => ({
  lat,
  lng,
  accuracy,
  trust,
});

/** The arrival of the day stays, unless it proves nothing and the new position does. */
function isBetter(
  s: VisitFormState,
  data: VisitFormData,
  arrival: VisitArrival,
  fix: LocationProof,
): boolean {
  if (arrival.trust === 'mocked') return fix.trust !== 'mocked';
  const near = isNear(data, s, arrival);
  if (near !== null) return !near && isNear(data, s, fix) === true;
  const isElsewhere = distanceM(arrival.lat, arrival.lng, fix.lat, fix.lng) > data.max_m;
  return isElsewhere && fix.at - isoToDate(arrival.at).getTime() > HOUR_MS;
}

/** The arrival that a position gives reason for, while the rep is at a customer's; null when all stays as it is. */
export function nextArrival(
  s: VisitFormState,
  data: VisitFormData,
  fix: LocationProof,
  now = Date.now(),
): VisitArrival | null {
  const today = isoDay(now);
  // just after midnight, or with a wrong date on the phone, it would count for another day and be replaced for ever
  if (!s.customer || now - fix.at > FRESH_MS || isoDay(fix.at) !== today) return null;
  const { arrival } = s;
  const isOfToday = arrival?.customer === s.customer.id && arrival.at.slice(0, 10) === today;
  return isOfToday && !isBetter(s, data, arrival, fix) ? null : arrivalFrom(s.customer.id, fix);
}
