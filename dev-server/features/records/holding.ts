import { z } from 'zod';
import { fa } from '@/core/format';
import { eventHow } from '@/records/definitions/families';
import type { HoldBody } from '@/records/RecordDetail';
import { notify } from '../../company/people/notifications';
import { heldNow, remember, typeOfRecord } from '../../company/records/records';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { changedValues, judgeReport, reportedAttendees } from './change';
import { detailOf } from './detail';
import { attendanceOf, eventOf } from './event';
import { findRecord } from './find';
import { attendee } from './payload';
import { measure, timesText } from './place';

export const holdBody = z.strictObject({
  lat: z.number().nullish(),
  lng: z.number().nullish(),
  accuracy: z.number().nullish(),
  trust: z.enum(['device', 'mocked']).nullish(),
  reason: z.string().max(300).optional(),
  result: z.string().max(2000).optional(),
  values: z.record(z.string(), z.unknown()).optional(),
  attendees: z.array(attendee).optional(),
  others: z.number().int().min(0).max(9999).optional(),
}) satisfies z.ZodType<HoldBody>;

/** That an event was held, or a piece of work done. */
export const holding: Feature = ({ call, company, undoable }) => {
  call('POST /records/:id/hold', { body: holdBody }, ({ params, body, ...viewer }) => {
    const record = findRecord(company, params.id, viewer);
    const type = typeOfRecord(company, record);
    const how = eventHow(type.spec);
    const event = eventOf(company, record, viewer);
    const isTicked = how === 'tick';
    if (!(isTicked ? detailOf(company, record, viewer).can.tick : event.can_hold))
      throw new Refusal(409, 'این رویداد پیش‌تر ثبت شده یا هنوز زمان آن نرسیده است.');

    const result = body.result?.trim();
    const change = { ...(result && { result }), ...body.values };
    const values = changedValues(company, viewer.person, type, record.body.values, change);
    // without a type there is no form
    if (!record.untyped) judgeReport(type, values);
    const attendees =
      attendanceOf(type) && !record.untyped && reportedAttendees(company, type, record, body.attendees);

    const reason = body.reason?.trim() ?? '';
    const { off, distance } =
      isTicked || event.after || !event.set
        ? { off: [], distance: null }
        : measure(company, record, body, how === 'place');
    if (off.length && !reason)
      throw new Refusal(422, `آنچه ثبت می‌کنید با آنچه تعیین شده نمی‌خواند: ${off.join('، ')}.`, {
        code: 'reason_far',
        title: off.includes('روز') || off.includes('ساعت') ? 'علت تغییر زمان' : 'علت فاصله',
      });

    const takeBack = remember(record);
    record.body = {
      ...record.body,
      values,
      ...(attendees && { attendees }),
      ...(body.others !== undefined && { others: body.others }),
    };
    const review = off.length ? 'pending' : '';
    record.holding = heldNow({ distance, accuracy: body.accuracy ?? null, off, reason, review });
    const manager = company.people.find(({ id }) => id === record.rep_id)?.managerId;
    const name = event.title || type.name;
    if (review && manager)
      notify(company, manager, {
        title: `برگزاری «${name}» منتظر تأیید شماست`,
        body: timesText(record.body) || fa(record.body.day),
        link: `/activity/${record.id}`,
      });
    const what = isTicked ? `«${name}» انجام شد.` : 'برگزاری ثبت شد.';
    return {
      message: review ? 'برگزاری ثبت شد و منتظر تأیید مدیر است.' : what,
      undo: undoable('ثبت برگزاری پس گرفته شد.', takeBack),
    };
  });
};
