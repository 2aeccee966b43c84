import type { CustomerType } from '@/services/customers/reference';
import type { RepChoice } from '@/services/selects';

/** What the list of market information is narrowed down to; each key only with a value. */
export interface MiFilter {
  rep?: string;
  topic?: string;
  product?: string;
  /** First day. */
  from?: string;
}

/** The answer of `/admin/mi`. */
export interface MiData {
  total: number;
  page: number;
  pages: number;
  rows: MiItem[];
  /** The rows of the matrix, and its columns. */
  topics: string[];
  prods: string[];
  cell: MiCell[];
  /** All items of a topic. */
  rowtot: Record<string, number>;
  weekly: { label: string; n: number }[];
  /** What there is to filter by, whatever the filter. */
  reps: RepChoice[];
  all_topics: string[];
  products: { name: string; line?: string | null }[];
}

export interface MiCell {
  topic: string;
  product: string | null;
  n: number;
}

/** Something that a rep heard in the market. */
export interface MiItem {
  id: number;
  created_at: string;
  rep?: { name: string } | null;
  customer?: { title: string } | null;
  ctype?: CustomerType | null;
  cid?: number | null;
  product?: string | null;
  topic: string;
  detail: string;
  visit_id?: number | null;
}
