import { LEARN_MAX_ACC_M } from '@/core/location';
import { placeLabel } from '@/customers/places';
import { isDoctor, type VisitPosition } from '@/visits/state';
import { visitDistance } from '../place/places';
import type { CheckinPart } from './checkinPart';

type Known = Pick<CheckinPart, 's' | 'data' | 'live' | 'checkin' | 'place'>;

/** What the phone's position says about the visit. */
export interface GeoFacts {
  /** From the place, in metres; null when there is nothing to measure from. */
  distance: number | null;
  isFar: boolean;
  /** In metres, of a position that is too rough to teach the place its own. */
  coarse: number | null;
  isMocked: boolean;
}

/** None for a visit whose position doesn't count, or is known from before. */
export function geoFacts({ s, data, live, checkin, place }: Known): GeoFacts | null {
  const { proof } = checkin;
  if (!data || !proof || !live || s.vtype !== 'in_person' || s.offline) return null;
  const distance = visitDistance(data, place, proof);
  return {
    distance,
    isFar: distance !== null && distance > data.max_m,
    coarse: proof.accuracy !== null && proof.accuracy > LEARN_MAX_ACC_M ? proof.accuracy : null,
    isMocked: proof.trust === 'mocked',
  };
}

/** How far from the place the rep arrived. */
export const arrivalDistance = (
  { data, place }: Pick<CheckinPart, 'data' | 'place'>,
  arrival: VisitPosition,
): number | null => (data ? visitDistance(data, place, arrival) : null);

/** The place in a sentence: by its name, and as the thing that it is. */
export function placeWords({ s, place }: Pick<CheckinPart, 's' | 'place'>): { of: string; noun: string } {
  const name = place && `«${placeLabel(place)}»`;
  return { of: name ?? 'این مشتری', noun: name ?? (isDoctor(s) ? 'مطب' : 'این مشتری') };
}
