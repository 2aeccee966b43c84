import { distanceM } from '@/core/location';
import type { VisitPlaceBody } from '@/customers/places';
import type { Point } from '@/services/map';

/** A point closer than this to the offered position is that position. */
const SAME_M = 3;

interface Pin {
  visit: number;
  place: number | null;
  /** Where the phone was; null when the server keeps that to itself. */
  offered: Point | null;
  /** Where the rep has put the pin. */
  picked: Point | null;
}

/** Gives a place the position of a visit, or the one to which the rep has moved it. */
export function pinBody({ visit, place, offered, picked }: Pin): VisitPlaceBody {
  const isMoved = picked && offered && distanceM(offered.lat, offered.lng, picked.lat, picked.lng) >= SAME_M;
  return {
    visit_id: visit,
    place_id: place,
    ...(isMoved && { lat: picked.lat, lng: picked.lng, picked: true }),
  };
}
