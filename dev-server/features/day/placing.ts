import type { Point } from '@/services/map/types';
import type { Company } from '../../company/company';
import { type Customer, customerOf } from '../../company/customers/customers';
import { cities } from '../../company/people/names';

/** Where a customer is on the map, and how that is known: of some only a pharmacy nearby, or the city. */
export function positionOf(company: Company, customer: Customer): (Point & { geo: string }) | null {
  const own = [...customer.places.filter(({ located }) => located), customer].find(
    ({ lat, lng, geo }) => lat && lng && geo !== 'city',
  );
  if (own?.lat && own.lng) return { lat: own.lat, lng: own.lng, geo: 'exact' };
  const pharmacy = customerOf(company, { ctype: 'pharmacy', cid: customer.pharmacy_id });
  if (pharmacy?.lat && pharmacy.lng && pharmacy.geo === 'exact')
    return { lat: pharmacy.lat, lng: pharmacy.lng, geo: 'pharmacy' };
  const city = customer.lat && cities.find(({ name }) => name === customer.city);
  return city ? { lat: city.at[0], lng: city.at[1], geo: 'city' } : null;
}
