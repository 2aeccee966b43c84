import type { Mode } from '@/core/client';
import type { PickedCustomer } from '@/services/customers';
import type { Defs, Moment, RecordType, Values } from '../definitions';
import type { ChangeInput, FormIssue, Inputs, Unfinished } from '../fields';

/** The moments at which a new record is filled in. */
export type FormMoment = Extract<Moment, 'planned' | 'asked' | 'reported'>;

/** Who fills the form in. */
export interface Who {
  role: 'rep' | 'manager' | 'admin';
  /** The record is made for another rep. */
  forOther: boolean;
}

export type AttMark = 'absent' | 'came' | 'stayed';

/** Somebody who was invited to an event, or came without an invitation. */
export interface Attendee {
  /** A customer, or "name:" and the name of somebody who is none. */
  id: string;
  label: string;
  sub?: string;
  cat: 'invited' | 'other';
  mark: AttMark | null;
}

/** One record form, whole: a record that waits on the phone keeps it, so that it can be opened again. */
export interface RecordFormState {
  /** Under one id the server stores one record, however often it is sent. */
  clientId: string;
  title: string;
  /** A key of the head's list. */
  kind: string;
  note: string;
  day: string;
  /** "HH:MM", or empty. */
  time: string;
  end: string;
  done: boolean;
  /** Of an event today: it goes into the plan and isn't reported as done. */
  plan: boolean;
  place: PickedCustomer | null;
  /** One of the work places of `place`. */
  placeId: number | null;
  /** A place that is no customer. */
  placeText: string;
  customer: PickedCustomer | null;
  raw: Inputs;
  attendees: readonly Attendee[];
  /** How many more came, as typed. */
  others: string;
}

/** What was refused by the server: a field or a card, or an empty key for the record as a whole. */
export type Finding = FormIssue;

/** A row as the server keeps it. */
export interface AttendeeRow {
  id?: number;
  customer?: string | null;
  name?: string | null;
  cat: string;
  mark?: string | null;
}

export interface AttendeeBody {
  customer?: string;
  name?: string;
  cat: 'invited' | 'other';
  mark?: AttMark;
}

export interface AttendanceBody {
  attendees?: AttendeeBody[];
  others?: number;
}

/** The body of `POST /records`. */
export interface RecordPayload extends AttendanceBody {
  type: string;
  version: number;
  client_id: string;
  day: string;
  values: Values;
  customer?: string;
  time?: string;
  end_time?: string;
  /** The rep for whom somebody else made it. */
  rep?: string;
  title?: string;
  kind?: string;
  note?: string;
  done?: boolean;
  plan?: boolean;
  place?: { customer: string; place_id?: number };
  place_text?: string;
}

export interface RecordFormOptions {
  /** A form to go on with: of a record that waits on the phone, or of a stored one. */
  saved?: Partial<RecordFormState> | null;
  day?: string;
  time?: string;
  plan?: boolean;
  /** As stored. */
  values?: Values;
  customer?: PickedCustomer | null;
  /** The rep for whom the record is made. */
  rep?: string | null;
  /** What the server refused it for. */
  refusal?: Finding | null;
  /** The mode that the record was begun in; without it, the app's own. */
  mode?: Mode;
}

/** What every card of a record form is given. */
export interface RecordFormHandle {
  /** Another one for each form that is begun: whatever keeps a state of its own goes by it. */
  begun: number;
  /** For after a wait: it may have been closed, begun anew, or changed to another type. */
  isOpen: () => boolean;
  type: RecordType | undefined;
  form: RecordFormState | undefined;
  /** The user has put something into it that would be lost with it. */
  isChanged: boolean;
  defs: Defs | undefined;
  /** The phone's day and time, "HH:MM". */
  today: string;
  now: string;
  who: Who;
  rep: string | undefined;
  mode: Mode;
  issues: readonly FormIssue[];
  /** The keys of the fields that are asked now. */
  shown: ReadonlySet<string>;
  moment: FormMoment | undefined;
  server: Finding | undefined;
  /** What stands under a field or a card: nothing before the user has changed it. */
  errorFor: (key: string) => string | undefined;
  /** Why a shown field can't be sent yet. */
  unfinished: Unfinished | undefined;
  set: (patch: Partial<Omit<RecordFormState, 'clientId' | 'raw'>>) => void;
  /** The way to change one field's input. */
  changeOf: (key: string) => ChangeInput;
  /** A field tells that it uploads, records, or holds a file that wasn't sent; and that this is over. */
  setUnfinished: (key: string, what: Unfinished | undefined) => void;
  setAttendees: (rows: readonly Attendee[]) => void;
  setServer: (finding: Finding | undefined) => void;
  /** Whether the form shows somewhere what the server finds wrong under that key. */
  hasPlaceFor: (key: string) => boolean;
  /** The server has refused the version of the type that the form was begun with: it takes the newest. */
  wantNewest: () => void;
  /** Begins anew: a new record gets an id of its own. */
  reset: () => void;
  /**
   * Looks at the clock once more before the record goes out. Nothing when something now keeps it back, or when it
   * would go out as something else than its button says: the form then shows that.
   */
  confirmed: () => { body: RecordPayload; form: RecordFormState } | undefined;
}

export interface AttendanceCounts {
  invited?: number | null;
  came?: number | null;
  stayed?: number | null;
  absent?: number | null;
  /** How many more there were, without names. */
  others?: number | null;
}
