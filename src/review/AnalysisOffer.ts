import type { AnalysisBody } from '@/visits/sending';
import type { ExtractResult } from '@/visits/state';

/** What the AI found in a recorded visit's report, for its rep to confirm, change or dismiss. */
export interface AnalysisOffer {
  status: 'queued' | 'running' | 'ready' | 'failed' | 'confirmed' | 'dismissed' | 'auto';
  status_fa: string;
  attempts: number;
  /** Why the last attempt failed. */
  error?: string | null;
  /** The viewer may confirm, change or dismiss it now. */
  can_act: boolean;
  can_retry: boolean;
  can_dismiss: boolean;
  /** End of the time for review. */
  closes_at?: string | null;
  /** What was taken into the visit. */
  applied_fa: string[];
  offer?: Offer | null;
  result?: ExtractResult | null;
}

/** What a plain confirm records, and in `extra` what was found beyond it. */
export interface Offer {
  products: string[];
  /** "product: type" of approved messages. */
  messages: string[];
  message_cats: string[];
  message_ids: number[];
  objections: string[];
  objection_cats: string[];
  objection_products: string[];
  reactions: Record<string, string>;
  reaction?: string | null;
  mi: { topic: string | null; detail: string; product?: string | null }[];
  followups: { action: string; due_days?: number | null }[];
  events: { type?: string | null; title: string; audience?: string | null; products?: string[] }[];
  /** What an event without a type may become. */
  group_types: string[];
  stated_ranks: { product?: string | null; kivos?: string | null; rank: string }[];
  stated_rank?: string | null;
  kivos_rank?: string | null;
  medical: string[];
  /** Words that the speech recognition misheard. */
  fixes: { heard: string; fixed: string }[];
  /** What the rep had left empty: "products", "messages", "objections", "reactions". */
  filled: string[];
  extra: {
    products: string[];
    messages: string[];
    objections: string[];
    reactions: Record<string, string>;
    summary?: string | null;
    own?: Record<string, unknown> | null;
  };
  warnings: string[];
  other_doctor?: boolean | null;
  doctor_mentioned?: string | null;
  missing: string[];
  /** Values for the visit type's own fields. */
  own?: Record<string, unknown> | null;
}

/** Confirms an offer as it is but for a few choices. */
export interface PickBody {
  /** Only when one was added. */
  products?: string[];
  followups: { action: string; due_days: number }[];
  /** Places in the list of offered events. */
  event_requests: number[];
  /** The type chosen for an event that came without one, by its place. */
  event_types: Record<string, string>;
  request_rank: boolean;
  request_medical: boolean;
  apply_fixes: boolean;
}

/** Confirms an analysis that the rep has changed. */
export type EditedAnalysis = AnalysisBody & { apply_fixes: boolean };

export type AnalysisConfirmPayload = PickBody | EditedAnalysis;

/** A rep's analyses in numbers. */
export interface AnalysesSummary {
  ready: number;
  pending: number;
  failed?: number;
  /** The earliest end of a time for review. */
  closes_at?: string | null;
}

/** The answer of `/rep/analyses`. */
export interface AnalysesPage extends AnalysesSummary {
  rows: {
    /** The visit. */
    id: number;
    customer: { title: string; sub?: string | null };
    checkin: string;
    vtype: string;
    analysis: AnalysisOffer;
  }[];
}
