import type { CustomerType } from '@/services/customers/reference';

/** A customer as the phone keeps it for work without a connection. */
export interface KeptCustomerRow {
  ctype: CustomerType;
  id: number;
  /** As the server writes it: show it through `titleOf`. */
  name: string;
  /** A doctor's specialty, any other customer's kind, in words. */
  sub?: string | null;
  city?: string | null;
  /** The centres where a doctor works. */
  centers?: readonly number[] | null;

  // Only of customers on the user's own list:

  own?: true;
  address?: string | null;
  /** The key of a kind, such as "hospital" or "lab". */
  kind?: string | null;
  /** On the rep's target list. */
  target?: boolean | null;
  rank?: string | null;
  /** The last visit; begins with its day. */
  last?: string | null;
  /** The customer wasn't there. */
  last_absent?: boolean | null;
}
