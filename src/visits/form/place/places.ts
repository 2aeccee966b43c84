import { fa } from '@/core/format';
import { distanceM, type LocationProof } from '@/core/location';
import type { Place } from '@/customers/places';
import type { VisitFormData } from '@/visits/state';

interface Point {
  lat: number;
  lng: number;
}

type At = Point | null | undefined;

const metres = (from: Point, to: Point) => Math.round(distanceM(from.lat, from.lng, to.lat, to.lng));

const pointOf = ({ located, lat, lng }: Place): Point | null =>
  located && typeof lat === 'number' && typeof lng === 'number' ? { lat, lng } : null;

/** In whole metres; null when the place's position isn't known. */
export function placeDistance(place: Place | null, at: At): number | null {
  const point = place && pointOf(place);
  return point && at ? metres(at, point) : null;
}

function nearestPlace(places: readonly Place[], at: At): Place | null {
  const located = places.flatMap((place) => {
    const m = placeDistance(place, at);
    return m === null ? [] : [{ place, m }];
  });
  return located.length ? located.reduce((a, b) => (b.m < a.m ? b : a)).place : null;
}

/** Where the visit takes place: the chosen place, else the nearest, else the first. */
export const placeOf = (places: readonly Place[], chosen: number | null, at: At): Place | null =>
  places.find(({ id }) => chosen !== null && String(id) === String(chosen)) ??
  nearestPlace(places, at) ??
  places[0] ??
  null;

/** The distance that the visit is judged by, in metres; null when there is nothing to measure from. */
export function visitDistance({ c, places, geo }: VisitFormData, place: Place | null, at: At): number | null {
  if (c?.ctype === 'doctor' && places.length) return placeDistance(place, at);
  if (!at || !geo) return null;
  const distance = metres(at, geo);
  return geo.approx_max && distance > geo.approx_max ? null : distance;
}

const HOUR_MS = 3_600_000;

/**
 * Which position goes out with a visit when the watched one is old: the phone's last one, unless the watched one
 * still proves that the rep was there and the last one doesn't.
 */
export function fixToSave(
  watched: LocationProof | null,
  last: LocationProof | null,
  isNear: (fix: LocationProof) => boolean,
  now = Date.now(),
): LocationProof | null {
  if (!watched || !last) return last ?? watched;
  const proves = now - watched.at <= HOUR_MS && watched.trust !== 'mocked' && isNear(watched);
  return proves && !isNear(last) ? watched : last;
}

/** An address on one line. */
export function shortAddress(text: string | null | undefined, length = 48): string {
  const line = fa((text ?? '').replace(/\s+/g, ' ').trim());
  return line.length > length ? `${line.slice(0, length).trim()}…` : line;
}
