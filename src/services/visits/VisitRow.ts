import type { ReviewedVisit } from '@/core/badges';

/** A visit as every list shows it. A list whose rows tell more extends it, and so does the visit's own page. */
export interface VisitRow extends ReviewedVisit {
  id: number;
  checkin: string;
  customer?: VisitCustomer | null;
  rep?: { name: string } | null;
  summary?: string | null;
  products?: string[] | null;
  /** One for the whole visit, or one for each product. */
  reaction?: string | null;
  reactions?: Record<string, string> | null;
}

export interface VisitCustomer {
  title: string;
  /** Of doctors. */
  specialty_fa?: string | null;
  /** Of the others. */
  kind_fa?: string | null;
  badge?: string | null;
  rank?: string | null;
}
