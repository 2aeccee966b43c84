import type { OwnFieldRow, TypeOf } from '@/records/looks';
import type { HomeCustomer, HomePlan } from '@/services/rep-home';

export type PlanKind = 'visit' | 'double' | 'office' | 'meeting' | 'leave';
export type PlanStateName = 'planned' | 'done' | 'missed' | 'cancelled';

/** One item of a rep's plan. What is empty may be missing, or null. */
export interface PlanEntry extends HomePlan {
  /** For an item that is a record of one of the company's types: the record's id. */
  id: number;
  date: string;
  kind: PlanKind;
  state: PlanStateName;
  /** An appointment; most visits have none, and the rep sets their order. */
  time?: string | null;
  /** Of a leave for some hours. */
  end_time?: string | null;
  time_set_by?: number | string | null;
  customer?: PlanCustomer | null;
  ctype?: string | null;
  cid?: number | null;
  /** The company's type, of which the item is a record or is to become one. */
  of?: PlanType | null;
  own?: readonly OwnFieldRow[] | null;
  /** When the doctor's office is open on that day: minutes after midnight. */
  hours?: OfficeHours | null;
  /** The doctor has no office on that day. */
  closed?: boolean | null;
  rep_id?: number | string | null;
  created_by?: number | string | null;
  /** "auto": an automatic plan added it. */
  source?: string | null;
  /** As it was approved with the month's plan. Without a day it was added later. */
  baseline_date?: string | null;
  baseline_kind?: string | null;
  /** 1: added after its week was locked; 2: changed after that. */
  lock_change?: number | null;
  change_reason?: string | null;
  week_locked?: boolean | null;
  note?: string | null;
  companion_id?: number | string | null;
  companion?: { id: number | string; name?: string | null } | null;
  /** The visit that fulfilled it. */
  visit_id?: number | null;
}

export type OfficeHours = readonly [from: number, to: number];

export interface PlanCustomer extends HomeCustomer {
  lat?: number | null;
  lng?: number | null;
}

export interface PlanType extends TypeOf {
  /** Such an item is ticked as done from the plan. */
  tick?: boolean | null;
}
