import type { Team } from '@/services/selects';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';

/** Managers, reps, product lines. */
export const organisation: Feature = ({ call, company }) => {
  call('GET /admin/reps', {}, ({ person, asRep }): Team => {
    if (person.role === 'rep' || asRep) throw new Refusal(403, 'این بخش برای مدیران است.');
    const team = company.people.filter(
      (one) => one.role === 'rep' && (person.role === 'admin' || one.managerId === person.id),
    );
    return { rows: team.map(({ id, name, area }) => ({ rep: { id, name, area } })) };
  });
};
