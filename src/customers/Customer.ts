import type { CustomerHead, CustomerType } from '@/services/customers';
import type { VisitRow } from '@/services/visits';
import type { CustomerLine, ListHolder } from './CustomerLine';
import type { FollowupTask } from './followups/types';
import type { Place, PlaceLogRow, PlaceRequest } from './Place';

/** Everything about one customer, with the viewer's rights: the answer of `/customers/{ctype}/{cid}`. */
export interface Customer {
  c: CustomerRecord;
  /** The tabs that the viewer may see, in order. */
  tabs: string[];
  /** Newest first. */
  visits: CustomerVisit[];
  /** With a label, even null, the last visit is `last_visit`; without one it is the first of `visits`. */
  last_label?: string | null;
  last_visit?: { checkin: string; absent?: boolean | null } | null;
  /** The last visit for another product line. */
  last_other?: { line?: string | null; checkin: string; absent?: boolean | null } | null;
  next_plan?: { date: string; time?: string | null } | null;
  next_label?: string | null;
  /** The reps who have the customer on their lists; `active` 0 is somebody who left. */
  list_reps: ListRep[];
  /** The responsible rep. */
  owner?: { name: string } | null;
  on_my_list?: boolean | null;
  grading_round?: unknown;
  can_edit?: boolean | null;
  /** The viewer sets places without asking anybody. */
  place_direct?: boolean | null;
  /** A rep's position for a place that has none counts at once. */
  place_auto?: boolean | null;
  places?: Place[] | null;
  /** What the viewer asked for and a manager hasn't decided. */
  places_open?: PlaceRequest[] | null;
  /** Read only where `places_open` is absent. */
  place_open?: PlaceRequest | null;
  place_log?: PlaceLogRow[] | null;
  /** The reps whom the viewer may give the customer to, and what they are called together. */
  reps?: RepOption[] | null;
  scope_fa?: string | null;
  holders?: ListHolder[] | null;
  lines?: CustomerLine[] | null;
  /** False leaves visits a month, grades and note out of the edit sheet. */
  edit_details?: boolean | null;
  fus: FollowupTask[];
  mi: MarketInfo[];
  /** Approved messages by product. */
  messages: Record<string, ApprovedMessage[] | null>;
  linked_doctors: { id: number; name: string; rank?: string | null }[];
  /** People whom the older system knew there. */
  staff: StaffMember[];
  /** A doctor's grades by product. */
  grades?: Record<string, ProductGrade> | null;
  center?: { id: number; name: string } | null;
  pharmacy?: { id: number; name: string } | null;
}

type HeadRecord = CustomerHead['c'];

export interface CustomerRecord extends HeadRecord {
  ctype: CustomerType;
  id: number;
  kind_fa?: string | null;
  city?: string | null;
  address?: string | null;
  /** One text may hold several numbers. */
  mobile?: string | null;
  phone?: string | null;
  /** A doctor's medical council number. */
  mc_no?: string | null;
  /** A pharmacy's responsible person. */
  owner?: string | null;
  code?: string | null;
  /** The customer's own position; 0 and null mean none. */
  lat?: number | null;
  lng?: number | null;
  /** How that position was found; absent counts as exact. */
  geo?: 'exact' | 'pharmacy' | 'city' | 'checkin' | string | null;
  /** The grade in the viewer's line: its label, its key and how it is shown. */
  grade_label?: string | null;
  grade?: string | null;
  badge?: string | null;
  /** Shown where there is no badge. */
  rank?: string | null;
  kol?: boolean | null;
  /** The products of that line; `need` counts presentations a month. */
  line_products?: { product: string; grade?: string | null; need?: number | null }[] | null;
  /** All products' grades. */
  ranks?: Record<string, string | null> | null;
  /** Of a pharmacy or a centre. */
  rating?: string | number | null;
  per_month?: number | null;
  /** Not null when the visits a month were set by hand. */
  freq?: number | null;
  target?: boolean | null;
  note?: string | null;
  /** Office hours: [day, from, to] in minutes after midnight, or the same as a JSON text. */
  schedule?: [day: string, from: number, to: number][] | string | null;
}

export interface CustomerVisit extends VisitRow {
  can_open?: boolean | null;
  /** The other line that the visit belongs to: such a row shows its day only. */
  other_line?: string | null;
}

export interface RepOption {
  id: number;
  name: string;
  line?: string | null;
  area?: string | null;
}

export interface ListRep extends RepOption {
  active?: 0 | 1 | null;
}

/** A piece of market information. */
export interface MarketInfo {
  id: number;
  topic: string;
  product?: string | null;
  detail: string;
  created_at: string;
  visit_id?: number | null;
  rep_id: number;
}

export interface ApprovedMessage {
  id: number;
  type: string;
  text: string;
}

export interface StaffMember {
  id: number;
  name: string;
  job_title?: string | null;
  groups?: string | null;
  mobile?: string | null;
  phone?: string | null;
}

export interface ProductGrade {
  grade?: string | null;
  /** Null: nobody has said so far. */
  kol?: boolean | 0 | 1 | null;
  day?: string | null;
}
