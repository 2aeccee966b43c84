import type { EvalSpec } from './EvalForm';

/** A companion's evaluation of a double visit. Lists carry a part of it. */
export interface Evaluation {
  id: number;
  /** A draft may still change. */
  status: 'draft' | 'final';
  visit_id: number;
  checkin: string;
  customer?: { title: string } | null;
  rep_id: number;
  rep?: { name: string } | null;
  evaluator_id: number;
  evaluator?: { name: string } | null;
  form: { title: string; version: number; spec: EvalSpec };
  /** 1 to 5 by criterion. */
  scores: Record<string, number>;
  notes: Record<string, string>;
  goal?: string | null;
  strengths?: string | null;
  coaching?: string | null;
  agreed_action?: string | null;
  followup_due?: string | null;
  /** The rep's task that the agreed action became. */
  followup_id?: number | null;
  /** Out of 100, with one decimal. */
  total?: number | null;
  level?: string | null;
  dim_rows: { key: string; label: string; pct?: number | null; weight: number }[];
  rows: { key: string; label: string; dim: string; score?: number | null }[];
  created_at: string;
  updated_at?: string | null;
  final_at?: string | null;
  /** When the rep had read it. */
  ack_at?: string | null;
  rep_comment?: string | null;
}

/** What a companion saves, for `POST /visits/{id}/evaluation`. */
export interface EvaluationBody {
  scores: Record<string, number>;
  notes: Record<string, string>;
  goal: string;
  strengths: string;
  coaching: string;
  agreed_action: string;
  followup_due: string | null;
  /** Ends editing, and confirms the double visit. */
  final: boolean;
}
