import type { GradeMap, Period, PeriodProgress } from '@/periods/model';

/** The answer of `/admin/periods`. */
export interface PeriodsAdminData {
  periods: PeriodRow[];
  /** The viewer opens periods, and changes those that don't say otherwise. */
  can_edit: boolean;
  /** The grades in use. */
  grades: string[];
  /** What the server proposes for a new period. */
  draft: Omit<Period, 'id' | 'days'>;
  /** The lines for which the viewer opens periods; false leaves only these, without one for all lines. */
  lines: string[];
  every_line?: boolean | null;
  /** Visits a month by grade: the company's, and those of lines with numbers of their own. */
  per_month: GradeMap;
  per_month_by_line?: Record<string, GradeMap> | null;
}

export interface PeriodRow {
  period: Period;
  /** Those that the viewer sees. */
  reps: PeriodRepRow[];
  /** Visits of the approved selections of these reps. */
  need: number;
  done: number;
  /** How many selections stand in each state. */
  counts: Record<string, number | null>;
  /** Reps choose freely now. */
  open: boolean;
  can_edit?: boolean | null;
  /** The planning unit has opened it. */
  by_admin?: boolean | null;
}

export interface PeriodRepRow
  extends Pick<PeriodProgress, 'need' | 'done' | 'full' | 'rate' | 'expected' | 'in_force'> {
  rep: { id: number; name: string; area?: string | null };
  /** In the rep's selection. */
  doctors: number;
  submitted_at?: string | null;
  status: string;
  status_fa?: string | null;
}

/** The answer of `/admin/periods/check`. */
export interface PeriodCheck {
  warnings?: string[] | null;
  /** How many reps the period reaches. */
  covered?: number | null;
}
