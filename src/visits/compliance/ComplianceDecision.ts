/** The body of `POST /admin/compliance/{visit}`. */
export interface ComplianceDecision {
  /** "escalated": it went to the medical unit. */
  status: 'reviewed' | 'escalated';
  /** Empty when there is none. */
  note: string;
}
