import type { VisitRow } from '@/services/visits';
import type { Evaluation } from '../Evaluation';

/** The answer of `/coaching`: what the final evaluations of 90 days say. */
export interface CoachingData {
  /** "self": the viewer's own. */
  scope: 'self' | 'team';
  /** Missing for reps while the company hides scores from them. */
  stats?: ScoreSummary | null;
  company?: ScoreSummary | null;
  evaluations: EvaluationRow[];
  /** Those that the viewer made. */
  given: EvaluationRow[];
  waiting: WaitingDouble[];
  joined?: JoinedDouble[] | null;
  /** From here on only in the scope "team". The chosen rep, when the viewer leads them. */
  rep?: number | null;
  reps?: { id: number; name: string }[];
  by_rep?: RepScore[];
  evaluators?: { id: number; name: string; n: number; avg?: number | null }[];
  /** First day of the 90. */
  since?: string;
  /** What the viewer was evaluated with. */
  own?: { stats?: ScoreSummary | null; evaluations: EvaluationRow[] } | null;
}

export interface ScoreSummary {
  /** Final evaluations. */
  n: number;
  avg?: number | null;
  /** Average percentages by the dimension's label, in the order to show. */
  dims?: Record<string, number | null> | null;
  /** How many of them the reps have read. */
  acked?: number | null;
}

export interface RepScore {
  rep: { id: number; name: string };
  n: number;
  avg?: number | null;
}

export type EvaluationRow = Pick<
  Evaluation,
  | 'id'
  | 'visit_id'
  | 'checkin'
  | 'customer'
  | 'rep'
  | 'evaluator'
  | 'agreed_action'
  | 'followup_due'
  | 'total'
  | 'level'
  | 'ack_at'
> & {
  /** Percentages by the dimension's label. */
  by_dim?: Record<string, number | null> | null;
};

/** A double visit that waits for the viewer, who went along. */
export interface WaitingDouble extends VisitRow {
  rep_id: number;
  /** It is evaluated with a form, not just confirmed. */
  has_form: boolean;
  draft: boolean;
}

/** A planned double visit on which the viewer goes along. */
export interface JoinedDouble {
  id: number;
  date: string;
  time?: string | null;
  customer?: { ctype: string; id: number; title: string } | null;
  title?: string | null;
  rep?: { id: number; name: string } | null;
}

/** The answer of `/admin/coaching-ai`. */
export interface CoachingAnalysis {
  note?: string | null;
  weak: string[];
  themes: string[];
  /** Who needs a double visit soon, as ready texts. */
  double_soon?: string[] | null;
  /** The same as data, when there are no texts. */
  due?: { name: string; why: string[] }[] | null;
  /** How many more there are. */
  due_more?: number | null;
  /** What the assistant can be asked about. */
  about?: string | null;
}
