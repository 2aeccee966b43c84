import type { CustomerType } from '@/services/customers/reference';
import type { RepChoice } from '@/services/selects';

/** The answer of `/admin/assistant`: what the assistant told a manager's reps over 30 days. */
export interface AssistantReview {
  tot?: AssistantTotals | null;
  policy_version?: string | number | null;
  reps: RepChoice[];
  rows: AssistantTurn[];
  /** Names the kinds of flags. */
  labels?: Record<string, string> | null;
}

export interface AssistantTotals {
  n?: number | null;
  /** Who got answers. */
  reps?: number | null;
  /** Answers that the rules had rewritten or blocked. */
  flagged?: number | null;
  liked?: number | null;
  disliked?: number | null;
}

/** One answer to a rep. */
export interface AssistantTurn {
  id: number;
  rep?: { name: string } | null;
  rep_id: number | string;
  created_at: string;
  /** Whom it was about; nobody for the daily assistant. */
  customer?: { title: string } | null;
  ctype?: CustomerType | null;
  cid?: number | null;
  /** "bale" for the messenger. */
  channel?: string | null;
  visit_id?: number | null;
  question?: string | null;
  text: string;
  /** 1 for useful, -1 for not. */
  feedback?: number | null;
  feedback_note?: string | null;
  /** The kinds of data that the assistant looked at. */
  tools?: { name: string }[] | null;
  /** What the rules found. */
  flags?: { type: string; quote?: string | null }[] | null;
}
