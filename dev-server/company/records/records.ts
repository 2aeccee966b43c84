import { localStampSeconds } from '@/core/format';
import type { GradeItem } from '@/customers/CustomerLine';
import type { RecordType } from '@/records/definitions/types';
import type { RecordPayload } from '@/records/form/types';
import { type Customer, customerOf, titleOf } from '../customers/customers';
import type { PlanMarks } from '../plans/plans';
import type { Definitions } from './recordTypes';

/** An event, a calendar item or a request. */
export interface StoredRecord {
  id: number;
  /** Whose it is: a manager may have made it for a rep. */
  rep_id: string;
  made_by: string;
  created_at: string;
  /** As it was sent, with what was changed since. */
  body: RecordPayload;
  /** Recorded without one of the company's types: what it is, in words, and what was written down then. */
  untyped?: { name: string; products?: string[]; audience?: string; plan?: string };
  /** A place that is no customer. */
  point?: { lat: number; lng: number };
  /** Who last changed its time or place, and whether it had been approved by then. */
  moved?: { at: string; by: string; approved: boolean };
  decision?: RecordDecision;
  holding?: StoredHolding;
  /** Taken out of the plan, or taken back. */
  cancelled_at?: string;
  /** What the rep's plan remembers of it. */
  marks?: Partial<PlanMarks>;
  runs?: StoredRun[];
  source?: string;
  visit_id?: number;
  transcript?: string;
  /** New grades for the customer, which an approval records. */
  grading?: GradeItem[];
}

export interface RecordDecision {
  ok: boolean;
  at: string;
  /** Null: a rule decided. */
  by: string | null;
  note: string;
  /** The number of invited people that it is about. */
  invited?: number;
}

/** That it was held, or ticked as done. */
export interface StoredHolding {
  at: string;
  distance: number | null;
  accuracy: number | null;
  off: string[];
  reason: string;
  review: '' | 'auto' | 'pending' | 'approved' | 'rejected';
  by: string | null;
  note: string;
}

/** What the AI makes of a record. */
export interface StoredRun {
  id: number;
  status: 'queued' | 'running' | 'flagged' | 'offered';
  note: string;
  /** What it found, by field. */
  values: Record<string, unknown>;
  /** It writes into empty fields when it ends, and is gone then. Counts from when somebody first looks. */
  takes?: number;
  since?: number;
}

export const heldNow = (more: Partial<StoredHolding> = {}): StoredHolding => ({
  at: localStampSeconds(Date.now()),
  distance: null,
  accuracy: null,
  off: [],
  reason: '',
  review: '',
  by: null,
  note: '',
  ...more,
});

export const nextRecordId = ({ records }: { records: StoredRecord[] }) =>
  Math.max(7000, ...records.map(({ id }) => id)) + 1;

/** Counts in figures: neither taken back nor refused, and not held in a way that waits for a manager. */
export const isCounted = ({ cancelled_at, decision, holding }: StoredRecord): boolean =>
  !cancelled_at && decision?.ok !== false && !['pending', 'rejected'].includes(holding?.review ?? '');

/** The type in the version that the record was made with. */
export function typeOfRecord(
  { definitions }: { definitions: Definitions },
  { body }: StoredRecord,
): RecordType {
  const versions = definitions.published.filter(({ code }) => code === body.type);
  const type = versions.find(({ version }) => version === body.version) ?? versions.at(-1);
  if (!type) throw new Error(`there is no type ${body.type}`);
  return type;
}

/** Keeps a record as it is now: the answer brings it back to that. */
export function remember(record: StoredRecord): () => void {
  const before = structuredClone(record);
  return () => {
    for (const key of Object.keys(record)) delete record[key as keyof StoredRecord];
    Object.assign(record, before);
  };
}

/** The customer of a text like "doctor:17". */
export function customerBy(company: { customers: Customer[] }, ref: string | null | undefined) {
  const [ctype = '', cid] = ref?.split(':') ?? [];
  return customerOf(company, { ctype, cid: Number(cid) });
}

/** Who was invited, or came: a customer's name or the one that was typed. */
export function nameOf(
  company: { customers: Customer[] },
  row: { customer?: string | null; name?: string | null },
): string {
  const customer = customerBy(company, row.customer);
  return customer ? titleOf(customer) : (row.name ?? '');
}
