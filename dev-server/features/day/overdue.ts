import { daysBetween, isoDay } from '@/core/format';
import type { Company } from '../../company/company';
import { GRADES, lineGrade, specialties, titleOf } from '../../company/customers/customers';
import type { Person } from '../../company/people/people';
import { visitsByGrade } from '../../company/periods/gradeRules';
import { newestFirst } from '../../company/visits/visits';

/** Every target doctor, with the days since the last visit and how many there should be at most. */
export function targetsOf({ customers, visits, gradeRules }: Company, person: Person) {
  const { line } = person;
  const last = new Map(
    newestFirst(visits.filter(({ ctype, rep_id }) => ctype === 'doctor' && String(rep_id) === person.id))
      .reverse()
      .map(({ cid, checkin }) => [cid, checkin]),
  );
  return customers
    .filter(({ type, targets }) => type === 'doctor' && targets.includes(person.id))
    .map((customer) => {
      const badge = line ? lineGrade(customer, line) : null;
      const seen = last.get(customer.id);
      return {
        id: customer.id,
        title: titleOf(customer),
        specialty_fa: customer.specialty && specialties[customer.specialty],
        gap: seen ? daysBetween(seen, isoDay()) : 999,
        due_days: Math.round(30 / visitsByGrade({ gradeRules }, badge, line)),
        badge,
        rank: badge,
      };
    });
}

/** Target doctors who weren't visited as often as their grade asks for, the most neglected first. */
export const overdueOf = (company: Company, person: Person) =>
  targetsOf(company, person)
    .filter(({ gap, due_days }) => gap > due_days)
    .sort(
      (one, two) => GRADES.indexOf(one.badge ?? '') - GRADES.indexOf(two.badge ?? '') || two.gap - one.gap,
    );
