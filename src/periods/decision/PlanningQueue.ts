import type { GradeMap, Period, PeriodCapacity } from '@/periods/model';

/** What the approvals queue (`/admin/approvals`) tells of planning periods. */
export interface PlanningQueue {
  /** Choices of doctors that wait for a decision. */
  selections?: WaitingSelection[] | null;
  /** Changes to choices that were approved. */
  changes?: WaitingChange[] | null;
}

interface WaitingItem {
  id: number;
  rep_id: number;
  rep?: { name: string } | null;
}

export interface WaitingSelection extends WaitingItem {
  period_id: number;
  period: Period;
  /** Sent after the last day for choosing. */
  late?: boolean | null;
  submitted_at?: string | null;
  /** Chosen doctors, and the visits that they need. */
  n: number;
  need: number;
  by_grade: GradeMap;
  /** Against the rep's present target list: doctors that join it, and doctors that leave it. */
  new: number;
  dropped: number;
  capacity: PeriodCapacity;
}

export interface WaitingChange extends WaitingItem {
  change: 'add' | 'remove';
  change_fa: string;
  period?: { title: string } | null;
  grade?: string | null;
  cid: number;
  doctor: { name: string; specialty?: string | null; city?: string | null; on_list?: boolean | null };
  /** Visits that the doctor needs in the period. */
  required: number;
  added_at: string;
  reason?: string | null;
}
