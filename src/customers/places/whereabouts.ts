import type { FieldNames } from '@/core/newest';
import { rows } from '@/core/reads';
import type { Customer } from '../Customer';
import type { PlaceBody } from '../Place';
import type { PlaceForm } from './placeForm';

/** Where somebody works, in the parts that a user corrects. */
interface Whereabouts {
  /** On the map; empty when that isn't known. */
  point: string;
  address: string;
  city: string;
}

/** To a metre: the server may round it. */
const pointText = (lat: unknown, lng: unknown) =>
  Number(lat) && Number(lng) ? `${Number(lat).toFixed(5)},${Number(lng).toFixed(5)}` : '';

/** Of the place, or of a customer who has none. */
export function whereabouts({ c, places }: Customer, id: PlaceForm['chosen']): Whereabouts {
  const { lat, lng, address, city } = rows(places).find((one) => one.id === id) ?? c;
  return { point: pointText(lat, lng), address: address ?? '', city: city ?? '' };
}

/** What goes out of it; what stays as it is goes as nothing. */
export const typedParts = ({ lat, lng, address, city }: PlaceBody): Partial<Whereabouts> => ({
  ...(lat !== null && { point: pointText(lat, lng) }),
  ...(address && { address }),
  ...(city && { city }),
});

export const PART_NAMES: FieldNames<Whereabouts> = {
  point: () => 'نقطه‌ای دیگر روی نقشه',
  address: 'نشانی',
  city: 'شهر',
};

export const TOGETHER = [['point', 'address', 'city']] as const satisfies (keyof Whereabouts)[][];
