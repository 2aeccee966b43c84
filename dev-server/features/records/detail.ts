import { z } from 'zod';
import { addDays, isoDay, localStampSeconds } from '@/core/format';
import { weekStarted } from '@/day/plans/weekStarted';
import { eventHow, familyOfType } from '@/records/definitions/families';
import { liveFields, missingRequired } from '@/records/definitions/fields';
import { stageMode } from '@/records/definitions/stages';
import { stepSettings } from '@/records/definitions/steps';
import type { RecordType } from '@/records/definitions/types';
import type { RecordAttendance, RecordDetail, RecordEdit } from '@/records/RecordDetail';
import type { Company } from '../../company/company';
import { titleOf } from '../../company/customers/customers';
import { isRep, type Viewer } from '../../company/people/people';
import { customerBy, nameOf, remember, type StoredRecord, typeOfRecord } from '../../company/records/records';
import { lookOf, ownRows, typeBy } from '../../company/visits/ownRows';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { changedValues, judgeReport, reportedAttendees } from './change';
import { attendanceOf, countsOf, isAhead, personName, statusOf } from './event';
import { findRecord, isOwn, leadsRep } from './find';
import { wrong } from './judge';
import { attendee } from './payload';
import { isReportOpen } from './place';

export const recordEdit = z.strictObject({
  title: z.string().optional(),
  note: z.string().optional(),
  kind: z.string().optional(),
  values: z.record(z.string(), z.unknown()).optional(),
  attendees: z.array(attendee).optional(),
  others: z.number().int().min(0).max(9999).optional(),
}) satisfies z.ZodType<RecordEdit>;

const STATES = { planned: 'برنامه‌ریزی‌شده', done: 'انجام‌شده', missed: 'انجام‌نشده', cancelled: 'لغوشده' };

const MARKS = { absent: 'نیامد', came: 'آمد', stayed: 'تا پایان ماند' };

/** How many days later something can still be ticked as done. */
const LATE_DAYS = 2;

/** A stored record's own page. */
export const detail: Feature = ({ call, company, undoable }) => {
  call('GET /records/:id', {}, ({ params, ...viewer }) =>
    detailOf(company, findTyped(company, params.id, viewer), viewer),
  );

  call('PATCH /records/:id', { body: recordEdit }, ({ params, body, ...viewer }) => {
    const record = findTyped(company, params.id, viewer);
    const takeBack = remember(record);
    const before = record.body;
    const type = typeOfRecord(company, record);
    const { can } = detailOf(company, record, viewer);
    const { title, note, kind, values, attendees, others } = body;
    const isInvitation = isOwn(record, viewer) && isAhead(company, record);
    if (!can.edit && !can.report && !(attendees && isInvitation))
      throw new Refusal(409, 'این مورد دیگر ویرایش نمی‌شود.');
    if (title === '' && stepSettings(type.spec, 'head')?.title === 'required')
      throw wrong('title', 'عنوان را بنویسید.');

    const after = changedValues(company, viewer.person, type, before.values, values ?? {});
    const isDone = stateOf(company, record, type) === 'done';
    if (isDone) judgeReport(type, after, missingRequired(type.spec, before.values));
    if (attendees && isInvitation) judgeInvited(record, attendees.length);
    record.body = {
      ...before,
      values: after,
      ...(title !== undefined && { title }),
      ...(note !== undefined && { note }),
      ...(kind !== undefined && { kind }),
      ...(others !== undefined && { others }),
      ...(attendees && {
        attendees: isDone ? reportedAttendees(company, type, record, attendees) : attendees,
      }),
    };
    return { message: 'تغییرها ثبت شد.', undo: undoable('تغییرها برگردانده شد.', takeBack) };
  });

  call(
    'POST /records/:id/cancel',
    { body: z.strictObject({ reason: z.string().min(1).max(300).optional() }) },
    ({ params, body, ...viewer }) => {
      const record = findTyped(company, params.id, viewer);
      if (!detailOf(company, record, viewer).can.cancel) throw new Refusal(409, 'این مورد دیگر لغو نمی‌شود.');
      judgeWeek(record.body.day, body.reason);
      const takeBack = remember(record);
      record.cancelled_at = localStampSeconds(Date.now());
      return { message: 'از برنامه حذف شد.', undo: undoable('به برنامه برگشت.', takeBack) };
    },
  );

  call('POST /records/:id/restore', {}, ({ params, ...viewer }) => {
    const record = findTyped(company, params.id, viewer);
    if (!detailOf(company, record, viewer).can.restore)
      throw new Refusal(409, 'این مورد به برنامه برنمی‌گردد.');
    const takeBack = remember(record);
    delete record.cancelled_at;
    return { message: 'به برنامه برگشت.', undo: undoable('از برنامه حذف شد.', takeBack) };
  });
};

/** A record that was made with one of the company's types. */
export function findTyped(company: Company, id: string, viewer: Viewer): StoredRecord {
  const record = findRecord(company, id, viewer);
  if (record.untyped) throw new Refusal(404, 'این مورد فرم ندارد.');
  return record;
}

/** A plan for a week that has begun changes only with a reason. */
export function judgeWeek(day: string, reason: string | undefined, what = 'لغو') {
  if (weekStarted(day, isoDay()) && !reason)
    throw new Refusal(409, `این هفته شروع شده است؛ علت ${what} را بنویسید تا مدیر شما ببیند.`, {
      code: 'locked',
    });
}

/** An approval counts for as many people as were invited then. */
function judgeInvited({ decision }: StoredRecord, count: number) {
  const most = decision?.invited;
  if (most !== undefined && count > most)
    throw wrong('attendance', 'شمار دعوت‌شدگان از آنچه تأیید شده است بیشتر شد.');
}

export function stateOf(company: Company, record: StoredRecord, type: RecordType): RecordDetail['state'] {
  const { body, holding } = record;
  const status = statusOf(company, record);
  if (status === 'cancelled') return 'cancelled';
  if (status === 'done' || holding) return 'done';
  if (body.day >= isoDay()) return 'planned';
  // leave, and what counts as done by its day alone
  const done = stepSettings(type.spec, 'done');
  return familyOfType(type) === 'calendar' && (!done || done.by_day) ? 'done' : 'missed';
}

export function detailOf(company: Company, record: StoredRecord, viewer: Viewer): RecordDetail {
  const type = typeOfRecord(company, record);
  const { id, body, rep_id, holding, created_at } = record;
  const state = stateOf(company, record, type);
  const own = isOwn(record, viewer);
  const leads = leadsRep(company, record, viewer);
  const isTicked = eventHow(type.spec) === 'tick';
  const who = stepSettings(type.spec, 'done')?.who;
  const mayTick = (own && who !== 'manager') || (leads && !isRep(viewer) && who !== 'rep');
  const canReport = state === 'done' && own && isReportOpen(holding?.at ?? created_at);
  const hasReport = liveFields(type.spec).some(
    (field) => field.kind !== 'note' && stageMode(field, 'edit') !== 'kept',
  );
  const inCalendar = familyOfType(type) === 'calendar';
  return {
    id,
    type: lookOf(type),
    version: type.version,
    latest: typeBy(company, type.code)?.version ?? type.version,
    spec: type.spec,
    values: body.values,
    title: body.title,
    kind: body.kind,
    note: body.note,
    day: body.day,
    time: body.time,
    end_time: body.end_time,
    customer: withTitle(company, body.customer),
    rep: { id: Number(rep_id), name: personName(company, rep_id) },
    place_text: body.place_text,
    state,
    state_fa: STATES[state],
    can: {
      tick:
        isTicked &&
        mayTick &&
        (state === 'planned' || state === 'missed') &&
        body.day <= isoDay() &&
        body.day >= addDays(isoDay(), -LATE_DAYS),
      edit: inCalendar && (own || leads) && (state === 'planned' || canReport),
      cancel: inCalendar && (own || leads) && state === 'planned',
      restore: inCalendar && (own || leads) && state === 'cancelled',
      report: canReport && (hasReport || !!attendanceOf(type)),
    },
    own: ownRows(company, type, body.values),
    attendance: attendanceIn(company, type, record),
  };
}

function withTitle(company: Company, ref: string | undefined) {
  const customer = customerBy(company, ref);
  return customer ? { title: titleOf(customer) } : null;
}

function attendanceIn(company: Company, type: RecordType, record: StoredRecord): RecordAttendance | null {
  const counts = countsOf(type, record);
  return (
    counts && {
      counts,
      rows: (record.body.attendees ?? []).map((row, at) => ({
        id: at + 1,
        ...row,
        name: nameOf(company, row),
        mark_fa: row.mark && MARKS[row.mark],
      })),
    }
  );
}
