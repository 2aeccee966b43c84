import type { Page } from '@/core/reads';
import type { CustomerTab, CustomerType } from '@/services/customers';

/** One page of `/customers`. */
export interface CustomerListPage extends Page {
  /** Of all pages. */
  total: number;
  /** Whose customers they are: everybody's, a rep's own, or those of a manager's team. */
  scope: 'all' | 'mine' | 'team';
  rows: CustomerListRow[];
  reps?: ListedRep[] | null;
  products?: { name: string; line?: string | null }[] | null;
  /** How many match under each tab. */
  counts?: Partial<Record<CustomerTab, number>> | null;
}

/** A rep whose customers can be asked for. */
export interface ListedRep {
  id: number;
  name: string;
  area?: string | null;
  active?: boolean | number | null;
}

export interface CustomerListRow {
  ctype: CustomerType;
  id: number;
  /** A doctor's comes without title. */
  name: string;
  /** Of doctors: a specialty's key. */
  specialty?: string | null;
  /** Of the others: a kind's key. */
  kind?: string | null;
  city?: string | null;
  address?: string | null;
  /** On the target list. */
  target?: boolean | null;
  /** On the rep's own list. */
  own?: boolean | null;
  /** Of pharmacies. */
  rating?: string | null;
  /** Of centres: how many doctors work there. */
  doctors?: number | null;
  rep_id?: number | null;
  badge?: string | null;
  rank?: string | null;
  /** The last visit for the viewer's line, and the last one for another. */
  last?: string | null;
  last_absent?: boolean | null;
  last_other?: string | null;
  last_other_line?: string | null;
  last_other_absent?: boolean | null;
}
