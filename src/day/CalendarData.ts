import type { FollowupTask } from '@/customers/followups';
import type { PeriodProgress } from '@/periods/model';
import type { EventRecord } from '@/records/activity';
import type { RepChoice } from '@/services/selects';
import type { OfficeHours, PlanEntry } from './PlanEntry';

/** The answer of `GET /calendar`: one day of a rep with its week and month. What is empty may be missing, or null. */
export interface CalendarData {
  rep: { id: number | string; name: string };
  /** Whom the user may switch to; none for a rep. */
  reps?: readonly RepChoice[] | null;
  day: string;
  /** Of the month. */
  title: string;
  /** From Saturday to Friday. */
  week: readonly string[];
  /** The month in weeks from Saturday; empty before its first day and after its last. */
  cells: readonly (string | null)[];
  stats?: Readonly<Record<string, DayStats | null>> | null;
  /** Names by day. */
  holidays?: Readonly<Record<string, string>> | null;
  /** Of the shown day. */
  holiday?: string | null;
  /** A day of the month before, and of the next. */
  prev: string;
  next: string;
  /** The day's week has begun. */
  locked?: boolean | null;
  week_locked?: Readonly<Record<string, boolean>> | null;
  /** The user may add to the day, and order it. */
  can_edit?: boolean | null;
  /** Where an item may be moved to. */
  move_days?: readonly string[] | null;
  /** The rep has set the day's order. */
  ordered?: boolean | null;
  plans?: readonly PlanEntry[] | null;
  joined?: readonly JoinedEntry[] | null;
  extra?: readonly ExtraVisit[] | null;
  acts?: readonly EventRecord[] | null;
  fus?: readonly FollowupTask[] | null;
  sugg?: readonly DaySuggestion[] | null;
  gaps?: readonly PlanGap[] | null;
  /** How the plan was kept in the last 30 days. */
  adh?: { rate: number; done: number; missed: number; unplanned: number } | null;
  month: MonthBlock;
}

/** What stands in a day, in numbers. */
export interface DayStats {
  planned?: number | null;
  done?: number | null;
  missed?: number | null;
  /** Recorded ones. */
  visits?: number | null;
  /** Double visits of others that the rep goes along to. */
  joined?: number | null;
  acts?: number | null;
  leave?: boolean | null;
  plan_visits?: number | null;
}

/** A double visit of another rep, to which the shown one goes along. */
export interface JoinedEntry {
  id: number;
  time?: string | null;
  state: PlanEntry['state'];
  kind?: string | null;
  host?: { id: number | string; name?: string | null } | null;
  customer?: {
    title: string;
    rank?: string | null;
    ctype?: string | null;
    specialty_fa?: string | null;
    kind_fa?: string | null;
    address?: string | null;
  } | null;
  note?: string | null;
  visit_id?: number | null;
}

/** A visit that was recorded without having been planned. */
export interface ExtraVisit {
  id: number;
  checkin: string;
  customer?: { title: string } | null;
  products?: string[] | null;
  reaction?: string | null;
  reactions?: Record<string, string> | null;
}

/** A doctor who should be visited again, offered for the day. */
export interface DaySuggestion {
  id: number;
  title: string;
  badge?: string | null;
  rank?: string | null;
  specialty_fa?: string | null;
  /** Days since the last visit; 999 or more: never visited. */
  gap: number;
  hours?: OfficeHours | null;
}

/** Time between two appointments, with doctors near the first. */
export interface PlanGap {
  start: string;
  end: string;
  after?: { label: string } | null;
  cands?: readonly GapDoctor[] | null;
}

export interface GapDoctor {
  id: number;
  name: string;
  badge?: string | null;
  rank?: string | null;
  /** Metres from the visit before. */
  dist: number;
  /** When the visit would about fall. */
  slot: string;
  /** The office hours, written out. */
  hours?: string | null;
  gap: number;
}

/** The plan of the month that holds the day; of a shorter cycle, where the company plans by cycles. */
export interface MonthBlock {
  key: string;
  name: string;
  /** It can still be planned and sent. */
  open?: boolean | null;
  plan: MonthPlan;
  summary?: MonthSummary | null;
  cycle?: { title?: string | null; noun?: string | null; first: string; last: string } | null;
  cycles?: readonly PlanCycle[] | null;
  period?: PlanPeriod | null;
  dev?: PlanChanges | null;
  late_if_sent?: boolean | null;
  /** The plan's own user decided. */
  self_decided?: boolean | null;
  decider?: { name?: string | null } | null;
}

export interface MonthPlan {
  /** None while no plan is stored. */
  id?: number | null;
  /** "draft", "submitted", "approved" or "rejected". */
  status?: string | null;
  /** It was sent after its cycle had begun. */
  late?: boolean | null;
  /** The manager's, when it was returned. */
  note?: string | null;
  /** "auto": a rule approved it. */
  decided_by?: number | string | null;
  decided_at?: string | null;
  submitted_at?: string | null;
}

export interface PlanCycle {
  key: string;
  /** "week", or a half of a month. */
  kind?: string | null;
  label: string;
  status?: string | null;
  /** Its first day. */
  first: string;
  current?: boolean | null;
}

/** The planning period, as the calendar tells of it. */
export interface PlanPeriod {
  id?: number | null;
  title: string;
  status?: string | null;
  status_fa?: string | null;
  start: string;
  end: string;
  progress?: PeriodProgress | null;
  /** What the rep has to do for it, in words. */
  todo?: string | null;
  next?: {
    id: number;
    title: string;
    start: string;
    status_fa?: string | null;
    todo?: string | null;
  } | null;
}

/** What was changed after the approval. */
export interface PlanChanges {
  added?: number | null;
  moved?: number | null;
  dropped?: number | null;
  missed?: number | null;
  kind_changed?: number | null;
  after_lock?: number | null;
}

/** How far a month's plan covers the visits that it should hold. */
export interface MonthSummary {
  /** 1 or more when full. */
  coverage: number;
  visits: number;
  days_planned: number;
  work_days: number;
  holidays?: number | null;
  per_day: number;
  /** Days. */
  leave?: number | null;
  need: number;
  planned: number;
  due?: number | null;
  due_planned?: number | null;
  targets: number;
  /** What the need is measured against. Missing: the target list; empty: there is none. */
  basis?: string | null;
  basis_fa?: string | null;
  /** Important doctors who aren't in the plan. */
  missing?: readonly { id: number; name: string; badge?: string | null; rank?: string | null }[] | null;
  by_rank?: Readonly<Record<string, RankCoverage>> | null;
  by_product?: readonly ProductCoverage[] | null;
  /** In the approvals queue only. */
  checks?: readonly { name: string; ok: boolean; detail?: string | null }[] | null;
}

export interface RankCoverage {
  targets: number;
  need: number;
  planned: number;
  full: number;
}

export interface ProductCoverage {
  product: string;
  planned: number;
  need: number;
  doctors: number;
}
