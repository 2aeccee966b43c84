import { type CustomerTab, tabOf } from '@/services/customers/customerTab';
import type { KeptCustomerRow } from '@/services/customers/kept/KeptCustomerRow';
import type { CustomerType } from '@/services/customers/reference';
import { tight } from './folding';

/** What narrows a search on the phone. */
export interface KeptFilters {
  ctype?: CustomerType;
  tab?: CustomerTab;
  /** Of the rep's target list. */
  target?: boolean;
  /** A specialty in words, as kept rows have it. */
  spec?: string;
  city?: string;
  /** A centre and the doctors who work there; then the city doesn't count. */
  center?: number;
  /** The user's own list alone. */
  own?: boolean;
}

export const isCenter = ({ ctype, id }: KeptCustomerRow, center: number | undefined) =>
  ctype === 'center' && id === center;

/** The test that these filters put a row to. */
export function passes({ ctype, tab, target, spec, city, center }: KeptFilters) {
  const wantedCity = center === undefined ? tight(city) : '';
  // a few hundred cities stand in many thousand rows
  const cities = new Map<string, boolean>();
  const isThere = (name: string) => {
    const known = cities.get(name) ?? tight(name) === wantedCity;
    cities.set(name, known);
    return known;
  };
  return (row: KeptCustomerRow): boolean =>
    (!ctype || row.ctype === ctype) &&
    (!tab || tabOf(row) === tab) &&
    (!target || !!row.target) &&
    (!spec || (row.ctype === 'doctor' && row.sub === spec)) &&
    (!wantedCity || isThere(row.city ?? '')) &&
    (center === undefined ||
      isCenter(row, center) ||
      (row.ctype === 'doctor' && !!row.centers?.includes(center)));
}
