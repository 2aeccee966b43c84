import type { Company } from '../../company/company';
import type { Task } from '../../company/people/delegations';
import { isRep, teamOf, type Viewer } from '../../company/people/people';
import type { StoredRecord } from '../../company/records/records';
import { Refusal } from '../../ground/calls';

export const isOwn = ({ rep_id }: StoredRecord, { person }: Viewer) => rep_id === person.id;

/** The viewer leads the record's rep, or looks after this work of theirs for the manager. */
export const leadsRep = (company: Company, { rep_id }: StoredRecord, viewer: Viewer, task?: Task) =>
  teamOf(company, viewer, task).some(({ id }) => id === rep_id);

/** Managers decide about their team, and about the field work that they do themselves. */
export const decides = (company: Company, record: StoredRecord, viewer: Viewer) =>
  leadsRep(company, record, viewer, 'approvals') || (!isRep(viewer) && isOwn(record, viewer));

/** Managers see what their team has recorded, reps see their own. */
export const recordsOf = (company: Company, viewer: Viewer): StoredRecord[] =>
  company.records.filter((record) =>
    isRep(viewer) ? isOwn(record, viewer) : isOwn(record, viewer) || leadsRep(company, record, viewer),
  );

export function findRecord(company: Company, id: string | number, viewer: Viewer): StoredRecord {
  const record = company.records.find((one) => String(one.id) === String(id));
  if (!record) throw new Refusal(404, 'این مورد پیدا نشد یا حذف شده است.');
  if (!isOwn(record, viewer) && !leadsRep(company, record, viewer))
    throw new Refusal(403, isRep(viewer) ? 'این مورد برای شما نیست.' : 'این مورد برای تیم شما نیست.');
  return record;
}
