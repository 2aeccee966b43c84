import type { Customer } from '@/customers/Customer';
import type { PlaceStart } from '@/customers/places';

/** What each tab of a customer's page gets. */
export interface TabProps {
  d: Customer;
  isRep: boolean;
  /** Shows another tab: the history with its visits first, or with the market information. */
  go: (tab: 'history' | 'info', what?: 'mi') => void;
  /** Opens the sheet of a place; absent when the viewer may change none. */
  place?: (start: PlaceStart) => void;
}
