import type { Place } from '@/customers/Place';
import type { DoubleVisit } from '@/evaluation/DoubleVisit';
import type { Evaluation } from '@/evaluation/Evaluation';
import type { OwnFieldRow, TypeLook } from '@/records/looks';
import type { CustomerType } from '@/services/customers';
import type { VisitRow } from '@/services/visits';
import type { ComplianceFinding } from '@/visits/state';
import type { AnalysisOffer } from './AnalysisOffer';
import type { AutoDecision } from './automatic/types';

/** One recorded visit with the viewer's rights: the answer of `/visits/{id}`. */
export interface VisitDetail extends DoubleVisit {
  v: Visit;
  /** The work place where it was recorded. */
  place?: Place | null;
  /** Of a double visit. */
  companion?: { name: string } | null;
  /** When absent, the visit's own counts. */
  auto?: AutoDecision | null;
  /** Says how far the double visit is confirmed. */
  double_fa?: string | null;
  /** Says how far the position can be trusted. */
  trust_fa?: string | null;
  /** The rep in whose list the customer is, when it isn't the visit's. */
  other_owner?: { name: string } | null;
  /** Names of categories; when absent, those of `/meta` count. */
  objection_labels?: Record<string, string> | null;
  message_labels?: Record<string, string> | null;
  evaluations?: Evaluation[] | null;
  analysis?: AnalysisOffer | null;
  pin_offer?: PinOffer | null;
  edit?: EditWindow | null;
  history?: VisitChange[] | null;
  can_review_compliance?: boolean | null;
}

export interface Visit extends VisitRow {
  ctype: CustomerType;
  cid: number;
  rep_id: number;
  vtype: string;
  /** The kind of visit in words. */
  category?: string | null;
  /** The type that it was recorded under. */
  of?: (TypeLook & { code: string; base: string }) | null;
  /** Wins over the code in `of`. */
  type_code?: string | null;
  checkout?: string | null;
  /** Minutes. */
  duration?: number | null;
  /** When the phone recorded it. */
  recorded_at?: string | null;
  /** When the server received it: "2025-10-06 10:30:00". */
  created_at: string;
  lat: number | null;
  lng: number | null;
  /** Metres. */
  accuracy?: number | null;
  fix_at?: string | null;
  /** Metres from the place. */
  distance?: number | null;
  /** The rep's, for what is unusual about the visit. */
  reason?: string | null;
  /** The manager's. */
  review_note?: string | null;
  /** Taken over from the older system. */
  imported?: boolean | null;
  auto?: AutoDecision | null;
  double_with?: number | null;
  double_status?: 'pending' | 'confirmed' | 'rejected' | null;
  /** The report as typed or spoken. */
  transcript?: string | null;
  samples?: number | null;
  /** "product: message" */
  messages?: string[] | null;
  /** This and the objections' two go by position, empty for none. */
  message_cats?: string[] | null;
  /** `key` is the message that the text belongs to. */
  message_texts?: { id: number; key: string; text: string }[] | null;
  objections?: string[] | null;
  objection_cats?: string[] | null;
  objection_products?: string[] | null;
  medical_q?: string[] | null;
  mi?: { id: number; topic: string; product?: string | null; detail: string }[] | null;
  followups?: { id: number; action: string; due: string; done: boolean }[] | null;
  attachments?: VisitAttachment[] | null;
  /** The conversation with the assistant while the visit was recorded. */
  chat?: { role: 'user' | 'assistant'; text: string }[] | null;
  own?: OwnFieldRow[] | null;
  compliance?: ComplianceFinding[] | null;
  compliance_status?: 'flag' | 'escalated' | 'reviewed' | null;
  compliance_note?: string | null;
  /** The rep in whose list the customer is. */
  other_owner?: number | null;
}

export interface VisitAttachment {
  id: number;
  kind: 'voice' | 'image' | 'file';
  url: string;
  name: string;
  size?: number | null;
  /** Of voice clips. */
  transcript?: string | null;
  /** Of images. */
  caption?: string | null;
}

export interface EditWindow {
  can_edit: boolean;
  until?: string | null;
  /** It was reviewed, so an edit sends it back to the manager. */
  decided?: boolean | null;
  can_withdraw?: boolean | null;
}

/** Something that was changed after the visit was saved. */
export interface VisitChange {
  id: number;
  created_at: string;
  /** Set when it came after the manager's review and put the visit back into the queue. */
  review?: { review?: string | null } | null;
  changes: { field: string; label: string; old?: ChangedValue; new?: ChangedValue }[];
}

export type ChangedValue = string | number | string[] | null;

/** Offers to give one of the customer's places the position of this visit. */
export interface PinOffer {
  title: string;
  text: string;
  place_id?: number | null;
  label?: string | null;
  address?: string | null;
  city?: string | null;
  places: Place[];
  /** A place without a position takes this one at once. */
  auto?: boolean | null;
  lat?: number | null;
  lng?: number | null;
  accuracy?: number | null;
  fix_at?: string | null;
}

/** What changed, for `PATCH /visits/{id}`. */
export interface VisitEditBody {
  customer?: string;
  checkin?: string;
  duration?: number;
  products?: string[];
  messages?: string[];
  /** Empty for none. */
  reaction?: string;
  reactions?: Record<string, string>;
  summary?: string;
  transcript?: string;
  /** Only the keys that change; null clears. */
  values?: Record<string, unknown>;
  reason?: string;
}
