import type { PlanKind } from '../PlanEntry';

/** The body that adds an item to a plan. */
export interface PlanPayload {
  date: string;
  /** Of one of the company's own visit types: what that was made from. */
  kind: PlanKind;
  /** The code of such a type. */
  type?: string;
  /** Such as "doctor:17"; empty for what has no customer. */
  customer: string;
  time?: string | null;
  title?: string | null;
  note?: string | null;
  /** Who comes along to a double visit. */
  companion?: string | number | null;
  /** Whose plan it is, when a manager changes it. */
  rep?: string;
}

/** The body that adds several customers at once. */
export interface BulkPayload extends Pick<PlanPayload, 'date' | 'companion' | 'note' | 'rep'> {
  kind: 'visit' | 'double';
  customers: readonly string[];
}
