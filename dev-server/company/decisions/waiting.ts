import { activityKind, familyOfType } from '@/records/definitions/families';
import type { Company } from '../company';
import { teamOf, type Viewer } from '../people/people';
import { type StoredRecord, typeOfRecord } from '../records/records';

/** An event that needs an approval or was held elsewhere, or a request. */
function recordWaits(company: Company, record: StoredRecord): boolean {
  if (record.cancelled_at) return false;
  if (record.holding) return record.holding.review === 'pending';
  const type = typeOfRecord(company, record);
  return !record.decision && (familyOfType(type) === 'request' || activityKind(type) === 'group');
}

/** Whose work waits for a decision or for a compliance review, once for each piece of it. */
const waiting = {
  approvals: (company: Company): (number | string)[] => [
    ...company.visits.filter(({ review }) => review === 'pending').map(({ rep_id }) => rep_id),
    ...company.placeChanges.filter(({ status }) => status === 'open').map(({ person_id }) => person_id),
    ...company.selections.flatMap(({ rep_id, status, changes }) => [
      ...(status === 'submitted' ? [rep_id] : []),
      ...changes.map(() => rep_id),
    ]),
    ...company.monthPlans.filter(({ status }) => status === 'submitted').map(({ rep_id }) => rep_id),
    ...company.records.filter((record) => recordWaits(company, record)).map(({ rep_id }) => rep_id),
  ],
  compliance: ({ visits }: Company): (number | string)[] =>
    visits.filter(({ compliance_status }) => compliance_status === 'flag').map(({ rep_id }) => rep_id),
};

/** How much waits for this person: the team's, or what a manager has handed to them. */
export function waitingFor(company: Company, viewer: Viewer, task: keyof typeof waiting): number {
  const team = new Set(teamOf(company, viewer, task).map(({ id }) => id));
  return waiting[task](company).filter((rep) => team.has(String(rep))).length;
}
