import type { AnalysisOffer, Offer } from '@/review/AnalysisOffer';
import type { VisitChange } from '@/review/VisitDetail';
import type { ComplianceFinding, ExtractResult } from '@/visits/state';
import type { CustomerType } from '../customers/customers';

/** A recorded visit. What the app is told of it besides, such as names and rights, depends on who asks. */
export interface Visit {
  id: number;
  ctype: CustomerType;
  cid: number;
  rep_id: number;
  /** The name of the line for which it was made. */
  line: string;
  vtype: string;
  absent: boolean;
  /** Of its record type: "visit", "double", or one that the company made. */
  type_code: string;
  /** Local "YYYY-MM-DDTHH:MM". */
  checkin: string;
  duration: number;
  recorded_at: string | null;
  created_at: string;
  late: boolean;
  off_time: string | null;
  lat: number | null;
  lng: number | null;
  accuracy: number | null;
  fix_at: string | null;
  trust: 'device' | 'mocked' | null;
  place_id: number | null;
  distance: number | null;
  reason: string;
  review: 'pending' | 'approved' | 'rejected' | 'auto' | null;
  valid: boolean;
  review_note: string;
  source: string;
  double_with: number | null;
  double_status: 'pending' | 'confirmed' | 'rejected' | null;
  summary: string;
  transcript: string;
  products: string[];
  samples: number;
  reaction: string | null;
  reactions: Record<string, string>;
  messages: string[];
  message_cats: string[];
  message_ids: number[];
  objections: string[];
  objection_cats: string[];
  objection_products: string[];
  medical_q: string[];
  mi: { id: number; topic: string; product: string | null; detail: string }[];
  attachments: { id: number; transcript?: string; caption?: string }[];
  /** The conversation with the assistant while it was recorded. */
  chat: { role: 'user' | 'assistant'; text: string }[];
  compliance: ComplianceFinding[];
  compliance_status: 'flag' | 'escalated' | 'reviewed' | null;
  compliance_note: string | null;
  /** Of the type's own fields, by key. */
  values: Record<string, unknown>;
  /** Tells that a visit is sent a second time. */
  client_id: string | null;
  history: VisitChange[];
  analysis: Analysis | null;
}

/** What the AI does with the report of a recorded visit. */
export interface Analysis {
  status: AnalysisOffer['status'];
  attempts: number;
  error: string | null;
  /** When it was asked for, in ms: it takes some ten seconds from then. */
  since: number;
  closes_at: string | null;
  applied_fa: string[];
  offer: Offer | null;
  result: ExtractResult | null;
}

type Known = Pick<Visit, 'id' | 'ctype' | 'cid' | 'rep_id' | 'line' | 'checkin'>;

/** In person, with an empty report. Always all members in one order: thousands of these are made at every start. */
const blank = (): Visit => ({
  id: 0,
  ctype: 'doctor',
  cid: 0,
  rep_id: 0,
  line: '',
  checkin: '',
  vtype: 'in_person',
  absent: false,
  type_code: 'visit',
  duration: 15,
  recorded_at: null,
  created_at: '',
  late: false,
  off_time: null,
  lat: null,
  lng: null,
  accuracy: null,
  fix_at: null,
  trust: null,
  place_id: null,
  distance: null,
  reason: '',
  review: null,
  valid: true,
  review_note: '',
  source: 'app',
  double_with: null,
  double_status: null,
  summary: '',
  transcript: '',
  products: [],
  samples: 0,
  reaction: null,
  reactions: {},
  messages: [],
  message_cats: [],
  message_ids: [],
  objections: [],
  objection_cats: [],
  objection_products: [],
  medical_q: [],
  mi: [],
  attachments: [],
  chat: [],
  compliance: [],
  compliance_status: null,
  compliance_note: null,
  values: {},
  client_id: null,
  history: [],
  analysis: null,
});

/** A visit that is like `blank` but for what is known of it, received when it began. */
export const makeVisit = (known: Known & Partial<Visit>, ...more: (Partial<Visit> | false)[]): Visit =>
  Object.assign(blank(), { created_at: `${known.checkin.replace('T', ' ')}:00` }, known, ...more);

/** By when they took place: some are recorded days later. */
export const newestFirst = (visits: Visit[]): Visit[] =>
  visits.toSorted((one, two) => Number(two.checkin > one.checkin) - Number(two.checkin < one.checkin));

/**
 * Whether a visit counts for goal, coverage and score. While it waits for a manager it doesn't yet, and isn't invalid
 * either.
 */
export function validityOf({
  review,
  valid,
}: Pick<Visit, 'review' | 'valid'>): 'valid' | 'waits' | 'invalid' {
  if (review === 'pending') return 'waits';
  return review === 'approved' || review === 'auto' || (review === null && valid) ? 'valid' : 'invalid';
}

export const isValid = (visit: Visit): boolean => validityOf(visit) === 'valid';

export const isInvalid = (visit: Visit): boolean => validityOf(visit) === 'invalid';
