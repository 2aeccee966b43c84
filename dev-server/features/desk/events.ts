/*
 * Builds a feed of what the viewer's reps have done from three sources: visits, records and
 * submitted month plans. eventsFor merges them into one list ordered by number, and the call
 * returns the part after a number the client already has. The desk home reads the same list, so a
 * change to the wording or the numbers here shows there too.
 */
import { z } from 'zod';
import { hm } from '@/core/format';
import type { LiveEvent } from '@/desk/home/feed';
import { familyOfType } from '@/records/definitions/families';
import type { Company } from '../../company/company';
import { customerOf, titleOf } from '../../company/customers/customers';
import { isRep, teamOf, type Viewer } from '../../company/people/people';
import { typeOfRecord } from '../../company/records/records';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';

/** Events are numbered by when they came; the rest of the number tells those of one second apart. */
const numberOf = (at: string, id: number) => new Date(at.replace(' ', 'T')).getTime() + (id % 1000);

/** What the viewer's reps have done, the oldest first. */
export function eventsFor(company: Company, viewer: Viewer): (LiveEvent & { ts: string; actor: string })[] {
  // Serves as both name lookup and filter: a rep_id missing from it belongs to no one on the
  // viewer's team, and its event is dropped.
  const names = new Map(teamOf(company, viewer).map(({ id, name }) => [id, name]));
  // Only the last 400 visits in stored order are looked at, before the team filter; records and
  // month plans have no such cap.
  const visits = company.visits.slice(-400).flatMap((visit) => {
    const actor = names.get(String(visit.rep_id));
    const customer = customerOf(company, visit);
    const ts = visit.created_at;
    const text = `ویزیت ${customer ? titleOf(customer) : ''} را ثبت کرد`;
    // A visit with id 1234 gets the milliseconds of its created_at plus 234. The visit's text
    // leaves out the actor, whereas a record's text begins with the name; the desk home evens this
    // out.
    return actor ? [{ id: numberOf(ts, visit.id), ts, actor, text, ref: `visit:${visit.id}` }] : [];
  });
  const records = company.records.flatMap((record) => {
    const actor = names.get(record.rep_id);
    const type = typeOfRecord(company, record);
    const family = familyOfType(type);
    // Only activities and requests make events; records of other families are passed over.
    if (!actor || (family !== 'activity' && family !== 'request')) return [];
    const ts = record.created_at;
    const ref = `${family}:${record.id}`;
    return [{ id: numberOf(ts, record.id), ts, actor, text: `${actor} «${type.name}» فرستاد`, ref }];
  });
  const months = company.monthPlans.flatMap(({ id, rep_id, submitted_at }) => {
    const actor = names.get(rep_id);
    // A plan not yet submitted has no moment to be numbered by, so it makes no event.
    if (!actor || !submitted_at) return [];
    const text = 'برنامه ماه را فرستاد';
    return [{ id: numberOf(submitted_at, id), ts: submitted_at, actor, text, ref: `user:R${rep_id}` }];
  });
  // Numbers start from the time, so ascending id is also oldest first; the home depends on this
  // when it takes the last twenty.
  return [...visits, ...records, ...months].sort((one, two) => one.id - two.id);
}

/** What has happened since the home was read. */
export const events: Feature = ({ call, company }) => {
  call(
    'GET /events',
    { query: z.strictObject({ after: z.coerce.number() }) },
    ({ query, ...viewer }): LiveEvent[] => {
      if (isRep(viewer)) throw new Refusal(403, 'این بخش برای مدیران است.');
      // Strictly greater, so a client that sends back the highest id it has seen doesn't get that
      // event again. ts and actor are dropped from the answer and ts becomes a clock time.
      return eventsFor(company, viewer)
        .filter(({ id }) => id > query.after)
        .map(({ ts, ...event }) => ({ ...event, time: hm(ts) }));
    },
  );
};
