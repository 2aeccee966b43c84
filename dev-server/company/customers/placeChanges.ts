import type { PlaceLogRow } from '@/customers/Place';
import type { CustomerType } from './customers';

/** A change of a customer's places that somebody made or asked for. */
export interface PlaceChange {
  id: number;
  ctype: CustomerType;
  cid: number;
  person_id: number;
  created_at: string;
  status: 'open' | 'approved' | 'rejected';
  remove: boolean;
  place_id: number | null;
  new_kind: string | null;
  new_tag: string | null;
  center_id: number | null;
  lat: number | null;
  lng: number | null;
  /** Of the phone's position, in metres; or the point was chosen on a map. */
  accuracy: number | null;
  picked: boolean;
  /** Empty when it stays as it is. */
  address: string;
  city: string;
  note: string;
  old: PlaceLogRow['old'];
  /** It uses the position of this visit. */
  visit_id: number | null;
}
