import type { TypeSpec, Values } from './definitions';
import type { AttendanceBody, AttendanceCounts, AttendeeRow } from './form';
import type { OwnFieldRow, TypeOf } from './looks';

/** A stored record. */
export interface RecordDetail {
  id: number;
  type: TypeOf & { name: string };
  /** The version of the type that it was made with, and the newest there is. */
  version: number;
  latest: number;
  /** Of its own version: it is read and edited with this one. */
  spec: TypeSpec;
  values: Values;
  title?: string | null;
  /** A key of the head's list. */
  kind?: string | null;
  note?: string | null;
  day?: string | null;
  time?: string | null;
  end_time?: string | null;
  customer?: { title: string } | null;
  rep?: { id: number | string; name?: string | null } | null;
  /** A place that is no customer. */
  place_text?: string | null;
  state: 'planned' | 'done' | 'missed' | 'cancelled';
  state_fa: string;
  can: RecordRights;
  own?: readonly OwnFieldRow[] | null;
  attendance?: RecordAttendance | null;
}

/** The answer of `GET /records/{id}`: what is empty may be missing. */
export interface RecordAnswer extends Omit<RecordDetail, 'values' | 'can'> {
  values?: Values | null;
  can?: RecordRights | null;
}

/** What the viewer may do with a record. */
export interface RecordRights {
  /** Mark it as done. */
  tick?: boolean | null;
  edit?: boolean | null;
  cancel?: boolean | null;
  restore?: boolean | null;
  /** Correct the report of what was held. */
  report?: boolean | null;
}

export interface RecordAttendance {
  counts?: AttendanceCounts | null;
  rows?: readonly AttendanceRow[] | null;
}

/** Somebody who was invited, or came without an invitation. */
export interface AttendanceRow extends AttendeeRow {
  id: number;
  mark_fa?: string | null;
}

/** The body of `PATCH /records/{id}`: what isn't named stays as it is, and null clears a value. */
export interface RecordEdit extends AttendanceBody {
  title?: string;
  note?: string;
  kind?: string;
  values?: Values;
}

/** The body of `POST /records/{id}/hold`: what doesn't apply is left out. */
export interface HoldBody extends AttendanceBody {
  lat?: number | null;
  lng?: number | null;
  accuracy?: number | null;
  trust?: 'device' | 'mocked' | null;
  reason?: string;
  result?: string;
  values?: Values;
}
