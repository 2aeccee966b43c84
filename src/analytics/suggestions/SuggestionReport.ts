import type { KpiPeriod } from '@/core/kpi';

/** What became of suggestions for a visit. */
export interface SuggestionCounts {
  /** Shown to reps. */
  shown: number;
  /** Rated by them, and found useful. */
  rated: number;
  useful: number;
  /** The suggested product came up in a visit to that doctor within a week. */
  followed: number;
}

/** The answer of `/admin/suggestions`. */
export interface SuggestionReport {
  period: KpiPeriod;
  tot: SuggestionCounts;
  rows: RepSuggestions[];
  /** Why reps found them of no use. */
  reasons: { reason: string; n: number }[];
  prod: FocusProduct[];
  recent: BadRating[];
}

export interface RepSuggestions extends SuggestionCounts {
  rep: { id: number | string; name: string };
  /** How often each reason was given. */
  reasons?: Record<string, number> | null;
}

export interface FocusProduct {
  focus: string | null;
  n: number;
  /** Rated useful, and not. */
  u?: number | null;
  nu?: number | null;
}

/** A rating that says: not useful. */
export interface BadRating {
  id: number;
  created_at: string;
  rep?: { name: string } | null;
  /** Of the doctor. */
  cid: number;
  doctor?: { title: string } | null;
  focus?: string | null;
  reason?: string | null;
  note?: string | null;
}
