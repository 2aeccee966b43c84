import type { CustomerRef } from '@/services/customers';
import type { ComplianceFinding, Proposals, RecordPart } from '@/visits/state';

/** The body of a visit, for `POST /visits`; with a `RecordedVisit`'s part for `POST /records`. */
export interface VisitPayload {
  /** Empty when there is none. */
  customer: CustomerRef | '';
  vtype: string;
  absent: boolean;
  /** Local "YYYY-MM-DDTHH:MM"; null when the visit ends now. */
  checkin: string | null;
  /** Minutes. */
  duration: number;
  lat: number | null;
  lng: number | null;
  accuracy: number | null;
  trust: 'device' | 'mocked' | null;
  place_id: number | null;
  double_with: number | null;
  /** Why the visit is far from the place, without a position, or late. */
  reason: string;
  /** Local stamp with seconds of a visit that waited on the phone. */
  recorded_at: string | null;
  fix_at: string | null;
  samples: number;
  products: string[];
  messages: string[];
  message_cats: string[];
  message_ids: number[];
  objections: string[];
  objection_cats: string[];
  objection_products: string[];
  reaction: string | null;
  reactions: Record<string, string>;
  summary: string;
  report_text: string;
  mi: { topic: string; detail: string; product: string | null }[];
  followups: { action: string; due_days: number }[];
  compliance: ComplianceFinding[] | null;
  attachments: number[];
  /** By upload id. */
  transcripts: Record<string, string>;
  medical_questions: string[];
  request_medical: boolean;
  /** Places in the list of proposed events. */
  event_requests: number[];
  request_rank: boolean;
  proposals: Proposals;
  /** False: the server analyses the report after saving. Left out for an absent visit. */
  analysed?: boolean;
}

/** The body of `POST /records` for a visit. */
export interface RecordedVisit extends VisitPayload, RecordPart {
  client_id: string;
}

/** The answer to a visit, at either address. */
export interface VisitReply {
  id: number;
  message: string;
  /** It waits for a manager's approval. */
  review?: boolean;
  /** This client id was there already: `id` is the first visit's. */
  duplicate?: boolean;
}

/** The body of `POST /extract`. */
export interface ExtractBody {
  customer: CustomerRef | '';
  text: string;
  attachments: number[];
  products: string[];
  transcripts: Record<string, string>;
  /** The code of a custom visit type. */
  type?: string;
}

/** The rep's corrected analysis, for `POST /visits/{id}/analysis/confirm`. */
export type AnalysisBody = Pick<
  VisitPayload,
  | 'products'
  | 'messages'
  | 'message_cats'
  | 'message_ids'
  | 'objections'
  | 'objection_cats'
  | 'objection_products'
  | 'reactions'
  | 'reaction'
  | 'summary'
  | 'mi'
  | 'followups'
  | 'medical_questions'
  | 'request_medical'
  | 'event_requests'
  | 'proposals'
  | 'request_rank'
>;
