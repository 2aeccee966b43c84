/*
 * Adds two plans for today, one event record and one holiday straight to the company's lists. Each
 * is tied to a person found by username, so `people` must be filled first; an unknown username
 * gives an empty id, which becomes 0 in a plan.
 */
import { isoDay, localStampSeconds } from '@/core/format';
import type { Company } from '../company';
import { nextRecordId, typeOfRecord } from '../records/records';
import { addPlan } from './plans';

/** People whose home begins with something else than a visit: a leave, a finished day, an event, a holiday. */
export function addQuietDays(company: Company): void {
  const { people, plans, records, holidays } = company;
  const idOf = (username: string) => people.find((one) => one.username === username)?.id ?? '';
  const today = isoDay();
  addPlan(plans, { rep_id: Number(idOf('rep18')), date: today, kind: 'leave', title: 'مرخصی' });
  const work = { kind: 'office', title: 'گزارش ماه', state: 'done' } as const;
  addPlan(plans, { rep_id: Number(idOf('rep19')), date: today, ...work });

  const id = nextRecordId(company);
  const rep = idOf('Nilufar.Rad');
  const event = {
    id,
    rep_id: rep,
    made_by: rep,
    created_at: localStampSeconds(Date.now() - 86_400_000),
    body: {
      type: 'nf',
      version: 0,
      client_id: `rquiet${id}`,
      day: today,
      values: {},
      title: 'آموزش کارکنان داروخانه',
      kind: 'training',
      time: '10:00',
    },
  };
  // `typeOfRecord` takes the record itself, so the event is built with version 0 and gets its
  // type's version before it joins the list.
  event.body.version = typeOfRecord(company, event).version;
  records.push(event);

  holidays.push({ day: today, title: 'تعطیلی محلی', manager_id: idOf('field2'), city: null });
}
