import type { VisitRow } from '@/services/visits';
import type { Visit } from '../VisitDetail';

/** What the list is narrowed down to; each key only with a value. */
export interface VisitsFilter {
  /** Whose team. */
  manager?: string | number;
  line?: string;
  rep?: string | number;
  /** First and last day. */
  from?: string;
  to?: string;
  ctype?: string;
  product?: string;
  reaction?: string;
  source?: string;
  valid?: string;
  /** "pending": waits for a manager. */
  review?: string;
}

/** The answer of `/visits`. */
export interface VisitsPage {
  rows: ListedVisit[];
  total: number;
  page: number;
  pages: number;
  /** What the viewer may filter by. */
  managers: { id: number; name: string }[];
  lines: string[];
  reps: { id: number; name: string }[];
  products: { name: string }[];
  reactions: string[];
}

/** With what its type adds. */
export type ListedVisit = VisitRow & Pick<Visit, 'of' | 'own' | 'duration'>;
