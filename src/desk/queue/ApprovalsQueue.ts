import type { MonthSummary } from '@/day/plans';
import type { WaitingDouble } from '@/evaluation/coaching/types';
import type { PlanningQueue } from '@/periods/decision';
import type { EventRecord } from '@/records/activity/types';
import type { OwnFieldRow, TypeOf } from '@/records/looks';
import type { RequestRecord } from '@/records/requests/types';
import type { VisitRow } from '@/services/visits';

/** All that waits for a manager, or for whoever looks after that work: the answer of `/admin/approvals`. */
export interface ApprovalsQueue extends PlanningQueue {
  months: WaitingMonth[];
  /** Visits that broke a rule of place or time. */
  vis: WaitingVisit[];
  /** Events that need an approval before they are held. */
  acts: WaitingEvent[];
  /** Events that were held elsewhere, or at another time. */
  helds?: WaitingHolding[] | null;
  reqs: WaitingRequest[];
  places?: WaitingPlace[] | null;
  /** Double visits that the viewer has still to evaluate or to confirm. */
  doubles?: QueuedDouble[] | null;
  recent: RecentDecision[];
}

/** Whose item it is. */
export interface ItemOwner {
  rep?: { name?: string | null } | null;
  rep_id?: number | string | null;
}

export interface WaitingMonth extends ItemOwner {
  id: number;
  name?: string | null;
  /** A part of a month that is planned by itself. */
  cycle?: { title: string } | null;
  late?: boolean | null;
  submitted_at?: string | null;
  /** Its first day. */
  first?: string | null;
  summary?: MonthSummary | null;
}

export interface WaitingVisit extends VisitRow, ItemOwner {
  rep?: { name: string } | null;
  /** Metres from the customer's place. */
  distance?: number | null;
  reason?: string | null;
  /** What the rep changed after saving. */
  edits?: { label: string }[] | null;
  own?: OwnFieldRow[] | null;
  of?: TypeOf | null;
}

type EventFacts = Pick<EventRecord, 'id' | 'title' | 'of' | 'kind' | 'own'>;

export interface WaitingHolding extends EventFacts, ItemOwner {
  held_at?: string | null;
  /** The time and the place that had been set. */
  window?: string | null;
  place_set?: string | null;
  /** What was outside of them. */
  off?: string[] | null;
  held_distance?: number | null;
  held_reason?: string | null;
}

export interface WaitingEvent
  extends EventFacts,
    ItemOwner,
    Pick<EventRecord, 'type' | 'date' | 'date_hint' | 'time' | 'end_time' | 'place' | 'audience'>,
    Pick<EventRecord, 'audience_desc' | 'products' | 'budget' | 'plan'> {
  invited?: number | null;
}

export interface WaitingRequest
  extends ItemOwner,
    Pick<RequestRecord, 'id' | 'type' | 'of' | 'text' | 'own' | 'by_define'> {
  customer?: { title: string } | null;
  ctype?: string | null;
  cid?: number | null;
  created_at?: string | null;
}

/** A place that a rep proposes for a customer, or wants to have removed. */
export interface WaitingPlace extends ItemOwner {
  id: number;
  customer?: { title: string } | null;
  ctype: string;
  cid: number;
  /** The work place that it is about. */
  place?: { label: string } | null;
  created_at?: string | null;
  remove?: boolean | null;
  remove_info?: { visits?: number | null; last_visit?: string | null; others?: string[] | null } | null;
  /** What is on record of that work place. */
  target_address?: string | null;
  /** It adds a work place of this kind. */
  new_kind?: string | null;
  center?: { title: string } | null;
  lat?: number | null;
  lng?: number | null;
  /** The rep chose the point on a map. */
  picked?: boolean | null;
  accuracy?: number | null;
  /** Where the customer is now. */
  current?: {
    /** "exact", or a guess. */
    geo?: string | null;
    lat?: number | null;
    address?: string | null;
    city?: string | null;
  } | null;
  /** Metres between the two. */
  moved_m?: number | null;
  /** The visit that gave the position. */
  visit?: { id: number; fix_at?: string | null; checkin?: string | null } | null;
  checks?: { text: string }[] | null;
  /** Metres from the middle of the city. */
  from_centre_m?: number | null;
  address?: string | null;
  city?: string | null;
  note?: string | null;
}

export interface QueuedDouble extends WaitingDouble {
  /** In minutes. */
  duration?: number | null;
}

/** A decision that was taken, in the server's words. */
export interface RecentDecision {
  id: number | string;
  ts: string;
  text: string;
  link?: string | null;
  by?: string | null;
  /** By somebody who looks after this work for the manager. */
  delegate?: boolean | null;
  self_decided?: boolean | null;
}
