import type { Graded } from '@/core/badges';
import type { FollowupTask } from '@/customers/followups';
import type { TeamKpiRow } from '@/desk/team';
import type { CoverageRow } from '@/periods/cards/ProductCoverage';
import type { TypeCountRow } from '@/records/looks';
import type { VisitRow } from '@/services/visits';
import type { ManagerChoice } from '../managerLabel';
import type { RepRecord } from './RepRecord';

/** A doctor whom the rep should have visited by now. */
export interface OverdueDoctor extends Graded {
  id: number;
  title: string;
  specialty_fa?: string | null;
  /** Days since the last visit; 999 for never. */
  gap?: number | null;
}

/** Events of one type that were held. */
export interface HeldEvents {
  type: string;
  name: string;
  n: number;
  invited?: number | null;
  came?: number | null;
  stayed?: number | null;
}

/** The key figures of 30 days, with what only the rep's own page tells. */
export interface RepKpi extends Omit<TeamKpiRow, 'rep'> {
  /** Visits a month. */
  capacity?: number | null;
  /** Of the doctors on the target list, those visited, and all. */
  covered?: number | null;
  targets?: number | null;
  double_target?: number | null;
}

/** The answer of `/admin/reps/{id}`. */
export interface RepPageData {
  r: RepRecord;
  k: RepKpi;
  managers?: ManagerChoice[] | null;
  /** Names of the lines that the user may give. */
  lines?: string[] | null;
  /** How many doctors are behind their plan; `plan` may hold fewer. */
  overdue: number;
  plan?: OverdueDoctor[] | null;
  /** For when such a doctor is put into the rep's plan. */
  next_day?: string | null;
  next_locked?: boolean | null;
  recent?: VisitRow[] | null;
  /** Open ones. */
  fus?: FollowupTask[] | null;
  events?: HeldEvents[] | null;
  target_warning?: string | null;
  /** Of this month. */
  by_type?: TypeCountRow[] | null;
  products?: CoverageRow[] | null;
  /** Visits a day: to doctors, and to the others. */
  chart?: { labels: string[]; docs: number[]; phs: number[] } | null;
}
