import type { DefineBlock } from '@/customers/definition';
import type { CustomerRef, CustomerType } from '@/services/customers';
import type { OwnFieldRow, TypeOf } from '../looks';

/** What a rep asks of the managers: a row of `/requests`, and the whole answer of `/requests/{id}`. */
export interface RequestRecord {
  id: number;
  /** What it is about, in words. */
  type: string;
  /** "open", "approved", "rejected" or "withdrawn". */
  status: string;
  source?: string | null;
  text?: string | null;
  own?: readonly OwnFieldRow[] | null;
  created_at: string;
  rep?: { id: number | string; name: string } | null;
  rep_id?: number | string | null;
  customer?: { ctype: CustomerType; id: number; title: string; kind_fa?: string | null } | null;
  /** The visit from which it was raised. */
  visit_id?: number | null;
  /** "auto": a rule decided. */
  decided_by?: string | null;
  decider?: { name: string } | null;
  /** Whoever made it decided. */
  self_decided?: boolean | null;
  decided_at?: string | null;
  /** The manager's answer. */
  response?: string | null;
  can_decide?: boolean | null;
  /** What the rep knows of the customer that is to be defined. */
  define?: DefineBlock | null;
  by_define?: boolean | null;
  /** Missing for a free request. */
  of?: TypeOf | null;
}

/** The answer of `GET /requests`. */
export interface RequestsAnswer {
  rows?: readonly RequestRecord[] | null;
  /** The types that the company has set up; `define` marks the one that asks for a new customer. */
  kinds?: readonly { code: string; define?: boolean | null }[] | null;
  /** What a free request may be about. */
  types?: readonly string[] | null;
}

/** The body of `POST /requests`. */
export interface FreeRequest {
  type: string;
  text: string;
  /** Empty for none. */
  customer: CustomerRef;
}
