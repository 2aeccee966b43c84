import { z } from 'zod';
import { localStampSeconds } from '@/core/format';
import type { EventsAnswer } from '@/records/activity/types';
import { eventHow } from '@/records/definitions/families';
import type { SetBody } from '@/records/form/event-set/SetInput';
import { notify } from '../../company/people/notifications';
import { typeOfRecord } from '../../company/records/records';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { countsOf, eventOf, isListed, personName, statusOf } from './event';
import { findRecord, isOwn, recordsOf } from './find';
import { customerRef, day, time } from './payload';

export const eventSet = z
  .strictObject({
    date: day,
    time: time.or(z.literal('')),
    end_time: time.or(z.literal('')),
    at_customer: customerRef.nullable(),
    at_place_id: z.number().int().nullable(),
    at_lat: z.number().nullable(),
    at_lng: z.number().nullable(),
  })
  .refine(({ at_customer, at_lat }) => !at_customer || at_lat === null, 'a customer or a point, not both')
  .refine(
    ({ time, end_time }) => !end_time || end_time > time,
    'it ends before it begins',
  ) satisfies z.ZodType<SetBody & { date: string }>;

/** Events: their list, their page, and when and where they are to be held. */
export const activities: Feature = ({ call, company }) => {
  call(
    'GET /activities',
    { query: z.strictObject({ kind: z.literal('all') }) },
    ({ query: _, ...viewer }): EventsAnswer => ({
      rows: recordsOf(company, viewer)
        .filter((record) => isListed(typeOfRecord(company, record)))
        .sort((one, two) => (two.body.day + two.body.time).localeCompare(one.body.day + one.body.time))
        .map((record) => ({
          ...eventOf(company, record, viewer),
          attendance: countsOf(typeOfRecord(company, record), record),
        })),
    }),
  );

  call('GET /activities/:id', {}, ({ params, ...viewer }) => {
    const record = findRecord(company, params.id, viewer);
    if (!isListed(typeOfRecord(company, record))) throw new Refusal(404, 'این رویداد پیدا نشد.');
    return eventOf(company, record, viewer);
  });

  call('PUT /activities/:id/set', { body: eventSet }, ({ params, body, ...viewer }) => {
    const record = findRecord(company, params.id, viewer);
    if (!eventOf(company, record, viewer).can_set)
      throw new Refusal(409, 'زمان و مکان این رویداد دیگر تغییر نمی‌کند.');
    const placed = eventHow(typeOfRecord(company, record).spec) === 'place';
    const { date, at_customer, at_place_id, at_lat, at_lng } = body;
    if (!placed && (at_customer || at_lat !== null)) throw new Refusal(400, 'this event has no place');
    const approved = statusOf(company, record) === 'approved';
    record.moved = { at: localStampSeconds(Date.now()), by: viewer.person.id, approved };
    record.point = at_lat !== null && at_lng !== null ? { lat: at_lat, lng: at_lng } : undefined;
    Object.assign(record.body, {
      day: date,
      time: body.time || undefined,
      end_time: body.end_time || undefined,
      place: at_customer
        ? { customer: at_customer, ...(at_place_id !== null && { place_id: at_place_id }) }
        : undefined,
    });
    return { message: placed ? 'زمان و مکان رویداد ثبت شد.' : 'زمان رویداد ثبت شد.' };
  });

  call('DELETE /activities/:id', {}, ({ params, ...viewer }) => {
    const record = findRecord(company, params.id, viewer);
    const event = eventOf(company, record, viewer);
    if (!event.can_cancel) throw new Refusal(409, 'این رویداد دیگر لغو نمی‌شود.');
    const name = event.title || event.of?.name;
    const isWithdrawn = event.status === 'pending';
    if (isWithdrawn) company.records = company.records.filter((one) => one !== record);
    else record.cancelled_at = localStampSeconds(Date.now());

    const own = isOwn(record, viewer);
    const manager = company.people.find(({ id }) => id === record.rep_id)?.managerId;
    const told = own ? event.kind === 'group' && manager : record.rep_id;
    if (told)
      notify(company, told, {
        title: isWithdrawn ? `درخواست «${name}» پس گرفته شد` : `«${name}» لغو شد`,
        body: personName(company, viewer.person.id),
        ...(!isWithdrawn && { link: `/activity/${record.id}` }),
      });
    return { message: isWithdrawn ? 'درخواست پس گرفته شد.' : `«${name}» از برنامه حذف شد.` };
  });
};
