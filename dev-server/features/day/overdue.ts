import { daysBetween, isoDay } from '@/core/format';
import type { Company } from '../../company/company';
import { specialties, targetDoctors, titleOf } from '../../company/customers/customers';
import type { Person } from '../../company/people/people';
import { gradeFor, gradePlace, monthlyNeed } from '../../company/periods/gradeRules';
import { isInvalid, newestFirst } from '../../company/visits/visits';

/** Every target doctor, with the days since the last visit and how many there should be at most. */
export function targetsOf(company: Company, person: Person) {
  const { line } = person;
  const last = new Map(
    newestFirst(
      company.visits.filter(
        (one) => one.ctype === 'doctor' && String(one.rep_id) === person.id && !isInvalid(one),
      ),
    )
      .reverse()
      .map(({ cid, checkin }) => [cid, checkin]),
  );
  return targetDoctors(company, person.id).map((customer) => {
    const badge = gradeFor(company, customer, line) || null;
    const seen = last.get(customer.id);
    return {
      id: customer.id,
      title: titleOf(customer),
      specialty_fa: customer.specialty && specialties[customer.specialty],
      gap: seen ? daysBetween(seen, isoDay()) : 999,
      due_days: Math.round(30 / monthlyNeed(company, customer, line)),
      badge,
      rank: badge,
    };
  });
}

/** Target doctors who weren't visited as often as their grade asks for, the most neglected first. */
export const overdueOf = (company: Company, person: Person) =>
  targetsOf(company, person)
    .filter(({ gap, due_days }) => gap > due_days)
    .sort((one, two) => gradePlace(one.badge) - gradePlace(two.badge) || two.gap - one.gap);
