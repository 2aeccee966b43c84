import { localStampSeconds } from '@/core/format';
import type { Decision } from '@/records/decisions/Decision';
import type { Company } from '../../company/company';
import { notify } from '../../company/people/notifications';
import type { Viewer } from '../../company/people/people';
import { recordGrades } from '../../company/periods/grading';
import { customerBy, remember, type StoredRecord, typeOfRecord } from '../../company/records/records';
import { Refusal } from '../../ground/calls';
import { DECIDED, type Decide } from '../review/deciding';
import { statusOf } from './event';
import { decides } from './find';

function findWaiting(
  company: Company,
  viewer: Viewer,
  id: number,
  waits: (record: StoredRecord) => boolean,
): StoredRecord {
  const record = company.records.find((one) => one.id === id);
  if (!record || !decides(company, record, viewer))
    throw new Refusal(404, 'این مورد پیدا نشد یا پس گرفته شده است.');
  if (!waits(record)) throw new Refusal(409, DECIDED);
  return record;
}

const decisionOf = ({ person }: Viewer, { ok, note }: Decision) => ({
  ok,
  note: note.trim(),
  by: person.id,
  at: localStampSeconds(Date.now()),
});

function tell(company: Company, record: StoredRecord, ok: boolean, note: string, page: string) {
  const name = record.body.title || record.untyped?.name || typeOfRecord(company, record).name;
  notify(company, record.rep_id, {
    title: `«${name}» ${ok ? 'تأیید' : 'رد'} شد`,
    body: note,
    link: `/${page}/${record.id}`,
  });
}

/** Whether an event takes place at all. */
export const decideEvent: Decide = (company, viewer, decision) => {
  const record = findWaiting(company, viewer, decision.id, (one) => statusOf(company, one) === 'pending');
  const takeBack = remember(record);
  const invited = record.body.attendees?.length;
  record.decision = { ...decisionOf(viewer, decision), ...(invited && { invited }) };
  tell(company, record, decision.ok, decision.note, 'activity');
  return { message: decision.ok ? 'رویداد تأیید شد.' : 'رویداد رد شد.', takeBack };
};

/** Whether an event counts that was held outside of what had been set. */
export const decideHolding: Decide = (company, viewer, decision) => {
  const record = findWaiting(company, viewer, decision.id, ({ holding }) => holding?.review === 'pending');
  const takeBack = remember(record);
  const { ok, note, by } = decisionOf(viewer, decision);
  if (record.holding) record.holding = { ...record.holding, review: ok ? 'approved' : 'rejected', note, by };
  tell(company, record, ok, note, 'activity');
  return { message: ok ? 'برگزاری تأیید شد.' : 'برگزاری رد شد.', takeBack };
};

export const decideRequest: Decide = (company, viewer, decision) => {
  const record = findWaiting(company, viewer, decision.id, (one) => !one.decision && !one.cancelled_at);
  const takeBack = remember(record);
  record.decision = decisionOf(viewer, decision);
  const rep = company.people.find((one) => one.id === record.rep_id);
  const customer = customerBy(company, record.body.customer);
  const grades = decision.ok && rep && customer && record.grading;
  const oldGrades = grades ? recordGrades(company, rep, customer, grades) : undefined;
  tell(company, record, decision.ok, decision.note, 'request');
  return {
    message: decision.ok ? 'درخواست تأیید شد.' : 'درخواست رد شد.',
    takeBack: () => {
      takeBack();
      oldGrades?.();
    },
  };
};
