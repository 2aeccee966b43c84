import type { Place } from '@/customers/places';
import type { CustomerType } from '@/services/customers';

/** The answer of `GET /visit-form`: what the form offers for one customer, and within which limits. */
export interface VisitFormData {
  /** Missing when the server doesn't know the customer. */
  c?: FormCustomer | null;
  /** The rep in whose list the customer is, when that is somebody else. */
  owner?: { name: string } | null;
  /** Key, a value that the app doesn't read, label. */
  vtypes: [key: string, icon: string, label: string][];
  places: Place[];
  /** The customer's own position, for those without places. */
  geo?: VisitGeo | null;
  /** How far from the place, in metres, a position still counts as there. */
  max_m: number;
  /** Local stamp of the earliest check-in that the server takes. */
  min_checkin?: string | null;
  /** For how many minutes after the check-in a visit counts as live. */
  live_min?: number | null;
  /** Late visits need no manager's approval. */
  late_grace?: boolean;
  companions: VisitCompanion[];
  planned_doubles: PlannedDouble[];
  /** The rep's line comes first: `line_n` of them. */
  products: string[];
  line_n?: number | null;
  due: DuePresentation[];
  due_text?: string | null;
  /** "product: type" of the approved messages. */
  msg_chips: string[];
  msg_chip_cats: Record<string, string>;
  /** By product. */
  msg_texts: Record<string, ApprovedMessage[]>;
  /** Not read by the app. */
  messages: Record<string, unknown>;
  reactions: string[];
  topics: string[];
}

export interface FormCustomer {
  ctype: CustomerType;
  id: number;
  title: string;
  /** Of doctors. */
  specialty_fa?: string | null;
  /** Of pharmacies and centres. */
  kind_fa?: string | null;
  /** The doctor's rank by product. */
  ranks?: Record<string, string> | null;
  badge?: string | null;
  rank?: string | null;
  /** Only in form data that was made on the phone. */
  name?: string;
  city?: string | null;
  address?: string | null;
}

export interface VisitGeo {
  lat: number;
  lng: number;
  /** The position is a rough one: beyond this distance it says nothing. */
  approx_max?: number | null;
}

export interface VisitCompanion {
  id: number;
  name: string;
  /** An account's role. */
  role: string;
  area?: string | null;
}

export interface PlannedDouble {
  date: string;
  companion_id: number;
}

export interface DuePresentation {
  product: string;
  /** How many presentations are still due. */
  left: number;
  /** Stands after the count. */
  where: string;
  text?: string | null;
}

export interface ApprovedMessage {
  id: number;
  type: string;
  text: string;
}
