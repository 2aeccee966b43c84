import type { AttendanceCounts } from '../form';
import type { ServerSet } from '../form/event-set';
import type { OwnFieldRow, TypeOf } from '../looks';

/** An event as the server tells of it: a row of `/activities`, and the whole answer of `/activities/{id}`. */
export interface EventRecord {
  /** Also the id of its record: `/records/{id}`. */
  id: number;
  /** "group" waits for a manager's approval before it is held; "nf" doesn't. */
  kind?: 'nf' | 'group' | null;
  /** Missing for events that were recorded without a type. */
  of?: TypeOf | null;
  /** "tick": it is marked as done on its record's page; the others are held here. */
  how?: string | null;
  title?: string | null;
  /** A kind in the rep's own words. */
  type?: string | null;
  date?: string | null;
  /** Stands in place of the day. */
  date_hint?: string | null;
  time?: string | null;
  end_time?: string | null;
  status: 'planned' | 'pending' | 'approved' | 'rejected' | 'done' | 'cancelled';
  /** What a manager says of its holding, once that has to be reviewed. */
  held_review?: 'pending' | 'rejected' | '' | null;
  held_at?: string | null;
  held?: Holding | null;
  set?: EventSet | null;
  /** Whether a place belongs to it. Without a word, only to group events. */
  placed?: boolean | null;
  /** It was asked for when its time was over. */
  after?: boolean | null;
  /** Only `false` means that no position is taken when it is held. */
  takes_location?: boolean | null;
  rep?: { id: number | string; name: string } | null;
  rep_id?: number | string | null;
  place?: string | null;
  audience?: number | null;
  audience_desc?: string | null;
  products?: readonly string[] | null;
  /** In rials. */
  budget?: number | null;
  own?: readonly OwnFieldRow[] | null;
  /** In the list only. */
  attendance?: AttendanceCounts | null;
  plan?: string | null;
  result?: string | null;
  manager_note?: string | null;
  decider?: { name: string } | null;
  /** The event's own rep decided, as somebody to whom that was handed. */
  self_decided?: boolean | null;
  decided_at?: string | null;
  source?: string | null;
  /** The visit from which it was recorded. */
  visit_id?: number | null;
  /** Of its spoken report. */
  transcript?: string | null;
  created_at?: string | null;

  // What the viewer may do:

  can_set?: boolean | null;
  can_hold?: boolean | null;
  can_cancel?: boolean | null;
  can_decide?: boolean | null;
  can_decide_held?: boolean | null;
}

/** When and where an event is to be held. */
export interface EventSet extends ServerSet {
  /** From when on its holding is accepted. */
  window?: string | null;
  /** It has no hour: the whole day is accepted. */
  whole_day?: boolean | null;
  /** The place has an exact position, to which the distance is measured. */
  measured?: boolean | null;
  by?: string | null;
  /** When the rep changed it after the approval. */
  rep_changed_at?: string | null;
}

/** That an event was held. */
export interface Holding {
  at: string;
  /** In metres, to the set place. */
  distance?: number | null;
  /** Without one, no position came. */
  accuracy?: number | null;
  /** What was outside of what had been set. */
  off?: readonly string[] | null;
  reason?: string | null;
  review?: string | null;
  review_fa?: string | null;
  decided_by?: string | null;
  note?: string | null;
}

/** The answer of `GET /activities`. */
export interface EventsAnswer {
  rows?: readonly EventRecord[] | null;
}
