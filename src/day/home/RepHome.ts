import type { KpiPeriod } from '@/core/kpi';
import type { FollowupTask } from '@/customers/followups';
import type { VisitTarget } from '@/day/targets';
import type { PeriodProgress } from '@/periods/model';
import type { TypeOf } from '@/records/looks';
import type { AnalysesSummary } from '@/review/AnalysisOffer';
import type { HomeFollowup, OverdueDoctor, RepHomeData } from '@/services/rep-home';
import type { PlanEntry } from '../PlanEntry';

/** The whole answer of `GET /rep/home`. A list that is empty may be null, and so may whatever is missing. */
export interface RepHome extends RepHomeData {
  period: KpiPeriod;
  k: HomeFigures;
  /** The period of the same kind before it. */
  prev?: Partial<Pick<HomeFigures, 'visits' | 'target_done' | 'coverage' | 'nf' | 'double' | 'mi'>> | null;
  target_warning?: string | null;
  by_type?: { type: string; name: string; n: number; target?: number | null }[] | null;
  /** Visits of the team's reps, on average. */
  team_avg?: number | null;
  /** The last 30 days, each "MM/DD" with its visits to doctors and to others. */
  chart?: HomeChart | null;
  day?: HomeDay | null;
  plan_todo?: PlanTodo | null;
  analyses?: AnalysesSummary | null;
  grading?: OpenGrading | null;
  doubles?: DoubleToConfirm[] | null;
  planning?: HomePlanning | null;
  /** What the rep was given for double visits: the average of 100, and that of each dimension. */
  coaching?: HomeCoaching | null;
  today_plans: PlanEntry[];
  fus: (HomeFollowup & FollowupTask)[];
  plan: GradedDoctor[];
  /** The running week takes changes with a reason only. */
  week_locked?: boolean | null;
  /** Today's name, when it is a holiday. */
  holiday?: string | null;
  today_acts?: HomeEvent[] | null;
}

export interface HomeFigures extends VisitTarget {
  /** Of the target doctors, the share that was visited; its aim; those visited, and all. */
  coverage: number;
  coverage_target?: number | null;
  covered: number;
  targets: number;
  open_followups: number;
  nf: number;
  nf_target?: number | null;
  linked_pharmacy: number;
  linked_total?: number | null;
  double: number;
  double_target?: number | null;
  /** Pieces of market information. */
  mi: number;
  /** Visits that don't count. */
  invalid: number;
  /** How often doctors reacted how. */
  reactions?: Record<string, number | null> | null;
}

export interface HomeChart {
  labels?: string[] | null;
  docs?: (number | null)[] | null;
  phs?: (number | null)[] | null;
}

/** What the manager is told of today. */
export interface HomeDay {
  planned: number;
  done: number;
  visits: number;
  /** Planned for today and not done. */
  open?: { id: number; time?: string | null; label: string }[] | null;
  sent?: boolean | null;
}

/** The plan of a month, or of a shorter cycle, that waits for the rep. */
export interface PlanTodo {
  /** "rejected": the manager has returned it. */
  status?: string | null;
  name: string;
  note?: string | null;
  /** Its cycle has begun. */
  late?: boolean | null;
  /** One of its days. */
  day: string;
  cycle?: { label?: string | null; first?: string | null; noun?: string | null } | null;
}

export interface OpenGrading {
  title: string;
  end: string;
  graded: number;
  targets: number;
}

/** A double visit of another rep, to which this one went along. */
export interface DoubleToConfirm {
  id: number;
  customer?: { title: string } | null;
  rep?: { name?: string | null } | null;
  rep_id: number | string;
  checkin: string;
  /** It is evaluated with a form, not just confirmed. */
  has_form?: boolean | null;
  /** The evaluation was begun. */
  draft?: boolean | null;
}

export interface GradedDoctor extends OverdueDoctor {
  badge?: string | null;
  rank?: string | null;
}

/** A planning period, as the rep stands in it. */
export interface HomePlanning {
  title: string;
  start?: string | null;
  end?: string | null;
  /** Of the choice of doctors. */
  status?: string | null;
  status_fa?: string | null;
  progress?: PeriodProgress | null;
  month?: MonthGoal | null;
  /** What the rep has to do for it, in words. */
  todo?: string | null;
  /** Doctors can be chosen. */
  open?: boolean | null;
  next?:
    | (Pick<HomePlanning, 'title' | 'start' | 'end' | 'status' | 'status_fa' | 'todo'> & { id: number })
    | null;
}

/** The visits that this month should have. */
export interface MonthGoal {
  basis?: string | null;
  basis_fa?: string | null;
  value?: number | null;
  done?: number | null;
  /** Visits beside the list. */
  other?: number | null;
}

export interface HomeCoaching {
  n: number;
  avg?: number | null;
  dims?: Record<string, number | null> | null;
}

export interface HomeEvent {
  id: number;
  time?: string | null;
  title?: string | null;
  kind?: string | null;
  of?: TypeOf | null;
  /** It was held. */
  done?: boolean | null;
}
