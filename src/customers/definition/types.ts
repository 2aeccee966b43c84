import type { CustomerRef, CustomerType } from '@/services/customers';
import type { PlaceKind } from '../Place';

/** What `/admin/customers` takes. */
export interface NewCustomerBody {
  ctype: CustomerType;
  name: string;
  specialty: string;
  city: string;
  address: string;
  phone: string;
  /** Who gets the customer on the list; with `target`, a doctor on the target list too. */
  reps: number[];
  target: boolean;
  /** The request that asked for this customer and is approved with it; 0 for none. */
  request_id: number;

  // A doctor's first work place:

  place_kind?: PlaceKind;
  place_tag?: string;
  /** 0 for none. */
  center_id?: number;
}

export interface NewCustomerReply {
  message: string;
  ref?: CustomerRef | null;
}
