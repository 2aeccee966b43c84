import type { Company } from './company';
import { teamOf, type Viewer } from './people';

/** The reps whose work waits for a decision or for a compliance review, once for each piece of it. */
const waiting = {
  approvals: ({ visits, placeChanges }: Company): number[] => [
    ...visits.filter(({ review }) => review === 'pending').map(({ rep_id }) => rep_id),
    ...placeChanges.filter(({ status }) => status === 'open').map(({ person_id }) => person_id),
  ],
  compliance: ({ visits }: Company): number[] =>
    visits.filter(({ compliance_status }) => compliance_status === 'flag').map(({ rep_id }) => rep_id),
};

/** How much waits for this person: the team's, or what a manager has handed to them. */
export function waitingFor(company: Company, viewer: Viewer, task: keyof typeof waiting): number {
  const team = new Set(teamOf(company, viewer, task).map(({ id }) => Number(id)));
  return waiting[task](company).filter((rep) => team.has(rep)).length;
}
