import type { KeptCustomerRow } from './KeptCustomerRow';

/** What the phone knows of customers without a connection. Times are in ms, 0 before the first fetch. */
export interface KeptLists {
  /** The account that the lists belong to. */
  user: string;
  mineAt: number;
  /** The user's own customers, in the server's order. */
  mine: readonly KeptCustomerRow[];
  allAt: number;
  /** Everybody's, in short. One list for all accounts of the phone. */
  all: readonly KeptCustomerRow[];
}
