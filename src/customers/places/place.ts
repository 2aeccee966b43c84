import type { Point } from '@/services/map';
import type { CustomerRecord } from '../Customer';
import type { Place } from '../Place';

const NAMES: Record<string, string> = {
  office: 'مطب',
  hospital: 'بیمارستان',
  clinic: 'درمانگاه و کلینیک',
};

export const placeLabel = ({ label, tag, kind }: Pick<Place, 'label' | 'tag' | 'kind'>): string =>
  label || tag || NAMES[kind] || 'محل کار';

/** Whether a place has a position that counts: one guessed from the city doesn't. */
export const placeLocated = ({ located, lat, lng, geo }: Omit<Place, 'id' | 'kind'>): boolean =>
  located ?? (!!lat && !!lng && geo !== 'city');

/** The server writes 0 for a position that it doesn't have, too. */
export const pointOf = (at: { lat?: number | null; lng?: number | null }): Point | null =>
  at.lat && at.lng ? { lat: at.lat, lng: at.lng } : null;

/** Where the customer itself is, unless that was only derived from something near. */
export const ownPosition = (customer: Pick<CustomerRecord, 'lat' | 'lng' | 'geo'>): Point | null =>
  (customer.geo ?? 'exact') === 'exact' ? pointOf(customer) : null;
