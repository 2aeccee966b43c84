import { fa } from '@/core/format';
import type { GradeMap } from './grades';
import type { Period } from './Period';
import type { PeriodCapacity, PeriodProgress } from './progress';
import type { SelectionStatus } from './selectionState';

/** A rep's choice of doctors for a period: the answer of `/period` and of `/admin/selections/{sid}`. */
export interface PeriodSelection {
  period: Period;
  /** What the rep can switch between; `role_fa` says how each stands. */
  periods?: { id: number; title: string; role_fa?: string | null }[] | null;
  /** Changes count at once. */
  editable: boolean;
  /** Where they don't: changes may be asked for. */
  can_request?: boolean | null;
  can_submit: boolean;
  can_withdraw?: boolean | null;
  /** The last day for choosing is over. */
  late?: boolean | null;
  /** Submitted now, it is approved at once. */
  auto_ok?: boolean | null;
  /** After the approval: how many changes still count at once. */
  free_changes?: number | null;
  state: SelectionState;
  /** The last decision counts as the rep's own. */
  self_decided?: boolean | null;
  decider?: { name: string } | null;
  counts: SelectionCounts;
  capacity: PeriodCapacity;
  progress: PeriodProgress;
  /** The grades in use. */
  grades?: string[] | null;
  products?: ProductNeed[] | null;
  doctors: SelectionDoctor[];
  /** Most important first; the server may cut the list, and then tells the whole number. */
  suggestions: SuggestedDoctor[];
  suggestions_total?: number | null;
  /** Only for a manager. */
  rep?: { name: string; area?: string | null } | null;
}

export interface SelectionState {
  status: SelectionStatus | (string & {});
  status_fa?: string | null;
  /** The manager's, with the last decision. */
  note?: string | null;
  submitted_at?: string | null;
  decided_at?: string | null;
}

export interface SelectionCounts {
  n: number;
  /** Visits that the chosen doctors need. */
  need: number;
  /** Changes that wait for the manager. */
  pending?: number | null;
  by_grade: GradeMap;
}

/** Presentations of a product in the period. */
export interface ProductNeed {
  product: string;
  need: number;
  done: number;
  doctors: number;
}

interface PeriodDoctor {
  cid: number;
  /** Without the title. */
  name: string;
  /** "", "-" and null are no grade. */
  grade?: string | null;
  kol?: boolean | null;
  specialty?: string | null;
  city?: string | null;
  last_visit?: string | null;
  /** Visits needed in the period. */
  required: number;
}

export interface SelectionDoctor extends PeriodDoctor {
  done: number;
  /** In the calendar, and not made yet. */
  planned: number;
  /** What was asked for and waits for the manager. */
  change?: 'add' | 'remove' | null;
  change_fa?: string | null;
  reason?: string | null;
}

export interface SuggestedDoctor extends PeriodDoctor {
  why?: string[] | null;
}

/** "direct" changes count at once, "request" sends them to the manager, "locked" only shows. */
export type SelectionMode = 'direct' | 'request' | 'locked';

export function selectionMode({
  editable,
  can_request,
}: Pick<PeriodSelection, 'editable' | 'can_request'>): SelectionMode {
  if (editable) return 'direct';
  return can_request ? 'request' : 'locked';
}

type Visits = Pick<SelectionDoctor, 'required' | 'done' | 'planned'>;

/** Visits that the doctor needs and nobody has planned. */
export const unplanned = ({ required, done, planned }: Visits): number =>
  Math.max(0, required - done - planned);

export const progressText = ({ required, done, planned }: Visits): string =>
  `${fa(done)} از ${fa(required)}${planned ? ` (+${fa(planned)} برنامه)` : ''}`;
