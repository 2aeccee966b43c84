/** A decision that the company's rules took in a manager's place. */
export interface AutoDecision {
  id: number;
  /** What was decided: "visit", "month", "selection", "selection_change" or another kind. */
  kind: string;
  kind_fa?: string | null;
  /** The decided item; of a visit its number. */
  ref_id: number;
  rep?: { name: string } | null;
  /** Shown when the name is missing. */
  rep_id?: number | null;
  reason?: string | null;
  created_at: string;
  /** "notice" is also listed in the manager's morning summary. */
  mode: 'auto' | 'notice' | 'manager' | string;
  mode_fa: string;
  rules: AutoDecisionRule[];
  /** Also put before a manager, as a sample to check. */
  sample?: boolean | null;
  checked_at?: string | null;
  reversed_at?: string | null;
  /** Went to the rep with the reversal. */
  reverse_note?: string | null;
  can_reverse?: boolean | null;
  /** The decided item's address in the app. */
  link?: string | null;
}

export interface AutoDecisionRule {
  key: string;
  label: string;
  value_fa: string;
  /** Where the value was set. */
  source?: string | { label: string } | null;
}
