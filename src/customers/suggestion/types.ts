/** What the next visit to a doctor should aim at: the answer of `/nba/{cid}`. */
export interface NbaSuggestion {
  goal?: string | null;
  focus_product?: string | null;
  /** Made from rules, because the AI service didn't answer. */
  fallback?: boolean | null;
  why?: string[] | null;
  talking_points?: string[] | null;
  handle_objection?: string | null;
  open_followup?: string | null;
  /** The products have no approved messages. */
  no_messages?: boolean | null;
  /** Only a stored suggestion can be rated and asked about. */
  sid?: number | string | null;
  /** Why a suggestion may not have been useful. */
  reasons?: string[] | null;
}

/** How useful a suggestion was. */
export interface NbaRating {
  useful: boolean;
  /** Null when it was useful. */
  reason: string | null;
  note: string;
}
