import { fa, isoDay } from '@/core/format';
import type { EventRecord, EventSet, Holding } from '@/records/activity/types';
import { activityKind, eventHow, familyOfType } from '@/records/definitions/families';
import { stepSettings } from '@/records/definitions/steps';
import type { RecordType } from '@/records/definitions/types';
import type { AttendanceCounts } from '@/records/form';
import type { Company } from '../../company/company';
import { isRep, type Viewer } from '../../company/people/people';
import { type StoredRecord, typeOfRecord } from '../../company/records/records';
import { lookOf, ownRows } from '../../company/visits/ownRows';
import { decides, isOwn, leadsRep } from './find';
import { acceptedFrom, isLate, placeOf } from './place';

const REVIEWS = {
  '': 'ثبت شد',
  auto: 'تأیید خودکار',
  pending: 'منتظر تأیید',
  approved: 'تأییدشده',
  rejected: 'ردشده',
};

/** Events are held or ticked; office work, meetings and leave belong to the calendar alone. */
export const isListed = (type: RecordType) =>
  familyOfType(type) === 'activity' ||
  (familyOfType(type) === 'calendar' && !['office', 'meeting', 'leave'].includes(type.code));

export function statusOf(company: Company, record: StoredRecord): EventRecord['status'] {
  const { body, decision, holding, cancelled_at } = record;
  if (cancelled_at) return 'cancelled';
  if (activityKind(typeOfRecord(company, record)) === 'group') {
    if (!decision) return 'pending';
    return decision.ok ? 'approved' : 'rejected';
  }
  const isHeld = holding && !['pending', 'rejected'].includes(holding.review);
  // a report of something that is over comes without a plan
  return isHeld || body.done || body.plan === false ? 'done' : 'planned';
}

/** Still to be held. */
export const isAhead = (company: Company, record: StoredRecord) =>
  !record.holding && ['planned', 'pending', 'approved'].includes(statusOf(company, record));

/** An event as the app is told of it. */
export function eventOf(company: Company, record: StoredRecord, viewer: Viewer): EventRecord {
  const type = typeOfRecord(company, record);
  const { id, body, untyped, decision, holding } = record;
  const { values } = body;
  const how = eventHow(type.spec);
  const kind = activityKind(type) ?? 'nf';
  const status = statusOf(company, record);
  const ahead = isAhead(company, record);
  const own = isOwn(record, viewer);
  const mayChange = own || leadsRep(company, record, viewer);
  const place = placeOf(company, record);
  return {
    id,
    kind,
    of: untyped ? null : lookOf(type),
    how,
    title: body.title,
    type: untyped?.name,
    date: body.day,
    time: body.time ?? '',
    end_time: body.end_time ?? '',
    status,
    held_review: holding?.review === 'pending' || holding?.review === 'rejected' ? holding.review : '',
    held_at: holding?.at ?? null,
    held: holding ? heldOf(company, record) : null,
    set: how === 'tick' || body.plan === false ? null : setOf(company, record, how === 'place'),
    placed: untyped ? undefined : how === 'place',
    after: kind === 'group' && isLate(record),
    takes_location: how === 'place',
    rep: { id: Number(record.rep_id), name: personName(company, record.rep_id) },
    rep_id: Number(record.rep_id),
    place: body.place_text ?? place?.title ?? '',
    audience: (values.people as number | undefined) ?? null,
    audience_desc: untyped?.audience,
    products: untyped?.products ?? [],
    budget: (values.budget as number | undefined) ?? null,
    own: ownRows(company, type, values),
    plan: untyped?.plan,
    result: values.result as string | undefined,
    manager_note: decision?.note,
    decider: decision?.by ? { name: personName(company, decision.by) } : null,
    self_decided: !!decision && decision.by === record.rep_id,
    decided_at: decision?.at,
    source: record.source ?? 'app',
    visit_id: record.visit_id ?? null,
    transcript: record.transcript,
    created_at: record.created_at,
    can_set: ahead && mayChange && how !== 'tick',
    can_hold: ahead && own && isRep(viewer) && status !== 'pending' && body.day <= isoDay() && how !== 'tick',
    can_cancel: ahead && mayChange,
    can_decide: status === 'pending' && decides(company, record, viewer),
    can_decide_held: holding?.review === 'pending' && decides(company, record, viewer),
  };
}

export const personName = ({ people }: Company, id: string) =>
  people.find((one) => one.id === id)?.name ?? '';

function heldOf(company: Company, { holding }: StoredRecord): Holding | null {
  if (!holding) return null;
  const { by, review, ...held } = holding;
  return { ...held, review, review_fa: REVIEWS[review], decided_by: by ? personName(company, by) : '' };
}

/** An event that takes place somewhere needs no time or place to be approved; what is set is measured. */
function setOf(company: Company, record: StoredRecord, placed: boolean): EventSet | null {
  const { body, point, made_by, moved } = record;
  const place = placed ? placeOf(company, record) : null;
  if (placed && !body.time && !place) return null;
  const [ctype, cid] = body.place?.customer.split(':') ?? [];
  return {
    time: body.time ?? '',
    end_time: body.end_time ?? '',
    window: body.time ? fa(acceptedFrom(body.time)) : '',
    whole_day: !body.time,
    place: place?.title ?? '',
    measured: !!place?.at,
    by: personName(company, moved?.by ?? made_by),
    rep_changed_at: moved?.approved && moved.by === record.rep_id ? moved.at : null,
    at_lat: point?.lat ?? null,
    at_lng: point?.lng ?? null,
    // a point takes the place of a customer
    at_ctype: (!point && ctype) || null,
    at_cid: !point && cid ? Number(cid) : null,
    at_place_id: (!point && body.place?.place_id) || null,
  };
}

/** Only events that are held have people who come. */
export const attendanceOf = (type: RecordType) =>
  familyOfType(type) === 'activity' ? stepSettings(type.spec, 'attendance') : undefined;

/** How many were invited and came, for types that ask for it. */
export function countsOf(type: RecordType, { body }: StoredRecord): AttendanceCounts | null {
  if (!attendanceOf(type)) return null;
  const rows = body.attendees ?? [];
  const marked = (...marks: string[]) => rows.filter(({ mark }) => mark && marks.includes(mark)).length;
  return {
    invited: rows.filter(({ cat }) => cat === 'invited').length,
    came: marked('came', 'stayed'),
    stayed: marked('stayed'),
    absent: marked('absent'),
    others: body.others ?? 0,
  };
}
