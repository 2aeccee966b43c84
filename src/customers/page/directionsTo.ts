import type { Point } from '@/services/map';
import type { Customer } from '../Customer';
import { ownPosition, placeLocated, pointOf } from '../places';

/** Where the way to a customer leads: to the first place whose position counts, else to the customer's own. */
export const directionsTo = ({ c, places }: Customer): Point | null =>
  places?.filter(placeLocated).map(pointOf).find(Boolean) ?? ownPosition(c);
