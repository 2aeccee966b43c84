import { isoToDate } from '@/core/format';
import type { ComplianceFinding } from '@/visits/state';

/** How far the review of a visit's findings has come. */
export type ReviewState = 'flag' | 'escalated' | 'reviewed';

/** The answer of `/admin/compliance`: the visits in one state, and the figures of all. */
export interface ComplianceQueue {
  /** By type of finding. */
  types?: Record<string, { label?: string | null; level?: string | null; note?: string | null }> | null;
  by_type?: Record<string, number> | null;
  /** Visits by state. */
  counts?: Partial<Record<ReviewState, number>> | null;
  rows?: FlaggedVisit[] | null;
  per_rep?: { rep?: { id: number | string; name: string } | null; n: number }[] | null;
}

export interface FlaggedVisit {
  id: number;
  customer?: { title: string } | null;
  rep?: { name: string } | null;
  checkin: string;
  compliance?: ComplianceFinding[] | null;
  compliance_note?: string | null;
}

const DAY_MS = 86_400_000;

/** These have to be reported within a day. */
const URGENT = ['adverse_event', 'quality_complaint'];

/** A report that had to be passed on by now; `now` as a stamp. */
export const isOverdue = ({ compliance, checkin }: FlaggedVisit, now: string): boolean =>
  !!checkin &&
  (compliance ?? []).some(({ type }) => URGENT.includes(type)) &&
  isoToDate(now).getTime() - isoToDate(checkin).getTime() > DAY_MS;

/** Overdue ones first, else in the server's order. */
export function overdueFirst(rows: readonly FlaggedVisit[], now: string): FlaggedVisit[] {
  const overdue = new Set(rows.filter((row) => isOverdue(row, now)));
  return [...overdue, ...rows.filter((row) => !overdue.has(row))];
}
