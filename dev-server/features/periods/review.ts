import type { PlanningQueue, WaitingChange, WaitingSelection } from '@/periods/decision/PlanningQueue';
import type { Company } from '../../company/company';
import { specialties, targetDoctors } from '../../company/customers/customers';
import { teamOf, type Viewer } from '../../company/people/people';
import type { StoredSelection } from '../../company/periods/periods';
import { doctorFigures, figuresOf } from '../../company/periods/selectionFigures';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { bareName, CHANGE_FA, periodOf, selectionAnswer } from './told';

/** A manager looks at what a rep has chosen. */
export const selectionReview: Feature = ({ call, company }) => {
  call('GET /admin/selections/:sid', {}, ({ params, ...viewer }) => {
    const selection = company.selections.find(({ id }) => String(id) === params.sid);
    const team = [...teamOf(company, viewer), ...teamOf(company, viewer, 'approvals')];
    const rep = team.find(({ id }) => id === selection?.rep_id);
    const period = company.periods.find(({ id }) => id === selection?.period_id);
    if (!rep || !period) throw new Refusal(404, 'این انتخاب پیدا نشد.');
    return selectionAnswer(company, period, rep, true);
  });
};

/** What waits for this manager in planning periods: a part of the approvals queue. */
export function planningQueue(company: Company, viewer: Viewer): Required<PlanningQueue> {
  const team = teamOf(company, viewer, 'approvals');
  const all = company.selections.flatMap((selection) => {
    const rep = team.find(({ id }) => id === selection.rep_id);
    const period = company.periods.find(({ id }) => id === selection.period_id);
    return rep && period ? [{ selection, rep, period }] : [];
  });
  return {
    selections: all
      .filter(({ selection }) => selection.status === 'submitted')
      .map(({ selection, rep, period }): WaitingSelection => {
        const { counts, capacity } = figuresOf(company, period, rep, selection);
        return {
          id: selection.id,
          rep_id: Number(rep.id),
          rep: { name: rep.name },
          period_id: period.id,
          period: periodOf(period),
          late: selection.late,
          submitted_at: selection.submitted_at,
          n: counts.n,
          need: counts.need,
          by_grade: counts.by_grade,
          ...comparison(company, selection),
          capacity,
        };
      }),
    changes: all.flatMap(({ selection, rep, period }) =>
      selection.changes.flatMap(({ id, cid, change, reason, at }): WaitingChange[] => {
        const [figures] = doctorFigures(company, period, rep, [cid]);
        if (!figures) return [];
        const { customer, grade, required } = figures;
        return [
          {
            id,
            rep_id: Number(rep.id),
            rep: { name: rep.name },
            change,
            change_fa: CHANGE_FA[change],
            period: { title: period.title },
            grade,
            cid,
            doctor: {
              name: bareName(customer),
              specialty: customer.specialty && specialties[customer.specialty],
              city: customer.city,
              on_list: customer.reps.includes(rep.id),
            },
            required,
            added_at: at,
            reason,
          },
        ];
      }),
    ),
  };
}

/** Against the rep's present targets. */
function comparison(company: Company, { doctors, rep_id }: StoredSelection) {
  const targets = targetDoctors(company, rep_id);
  const kept = targets.filter(({ id }) => doctors.includes(id)).length;
  return { new: doctors.length - kept, dropped: targets.length - kept };
}
