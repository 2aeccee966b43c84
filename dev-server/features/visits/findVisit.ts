import type { Company } from '../../company/company';
import type { Task } from '../../company/people/delegations';
import { isRep, teamOf, type Viewer } from '../../company/people/people';
import type { Visit } from '../../company/visits/visits';
import { Refusal } from '../../ground/calls';

export const isRepOf = ({ rep_id }: Pick<Visit, 'rep_id'>, { person }: Viewer) =>
  String(rep_id) === person.id;

/** The viewer went along. */
export const wentAlong = ({ double_with }: Visit, { person }: Viewer) => String(double_with) === person.id;

/** The viewer leads the visit's rep, or looks after this work of theirs for the manager. */
export const leads = (company: Company, { rep_id }: Pick<Visit, 'rep_id'>, viewer: Viewer, task?: Task) =>
  teamOf(company, viewer, task).some(({ id }) => id === String(rep_id));

/** A visit that the viewer may see. */
export function findVisit(company: Company, id: string, viewer: Viewer): Visit {
  const visit = company.visits.find((one) => String(one.id) === id);
  if (!visit) throw new Refusal(404, 'این ویزیت پیدا نشد یا حذف شده است.');
  if (!isRepOf(visit, viewer) && !wentAlong(visit, viewer) && !leads(company, visit, viewer))
    throw new Refusal(403, isRep(viewer) ? 'این ویزیت برای شما نیست.' : 'این ویزیت برای تیم شما نیست.');
  return visit;
}
