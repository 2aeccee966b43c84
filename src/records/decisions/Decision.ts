/** What a manager approves or rejects. */
export type DecisionKind =
  | 'activity'
  /** That an event was held, outside what was set for it. */
  | 'held'
  | 'month'
  | 'visit'
  /** A proposed place of a customer. */
  | 'place'
  | 'request'
  /** A period's choice of doctors, and a change to it. */
  | 'selection'
  | 'selection_change';

/** The body of `POST /admin/decide`. */
export interface Decision {
  kind: DecisionKind;
  id: number;
  ok: boolean;
  /** Never empty when rejecting. */
  note: string;
}
