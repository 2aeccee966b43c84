import type { VisitRow } from '@/services/visits';
import type { EvalForm } from './EvalForm';
import type { Evaluation } from './Evaluation';

/** What the answer of a double visit's page tells its companion. */
export interface DoubleVisit {
  v: VisitRow & { rep_id: number };
  /** The viewer went along and evaluates the rep. */
  can_evaluate?: boolean | null;
  eval_form?: EvalForm | null;
  my_evaluation?: Evaluation | null;
  /** The viewer may say whether they went along. */
  can_confirm?: boolean | null;
}
