import { z } from 'zod';
import { addDays, isoDay } from '@/core/format';
import type { VisitFormData } from '@/visits/state';
import type { Company } from '../../company/company';
import {
  type Customer,
  gradeText,
  kinds,
  refOf,
  specialties,
  titleOf,
} from '../../company/customers/customers';
import { chipOf, offeredMessages, reactions, textsOf, topics } from '../../company/customers/messages';
import { isLateGrace } from '../../company/decisions/lateGrace';
import type { Line, Person } from '../../company/people/people';
import { gradeFor, visitsByGrade } from '../../company/periods/gradeRules';
import { isInvalid } from '../../company/visits/visits';
import type { Feature } from '../../ground/feature';
import { APPROX_MAX_M, MAX_LATE_DAYS, MAX_M } from './checkin';

const query = z.strictObject({ ctype: z.string(), cid: z.string() });

/** What the visit form offers for a customer. */
export const visitForm: Feature = ({ call, company }) => {
  call('GET /visit-form', { query }, ({ person, query: { ctype, cid } }): VisitFormData => {
    const customer = company.customers.find((one) => refOf(one) === `${ctype}:${cid}`);
    const line = person.line ?? undefined;
    const products = line?.products ?? [];
    const others = company.lines.flatMap((one) => (one === line ? [] : one.products));
    return {
      ...(customer && aboutCustomer(company, person, customer, line)),
      vtypes: [
        ['in_person', 'account', 'حضوری'],
        ['phone', 'phone', 'تلفنی'],
        ['data', 'keyboard', 'ورود اطلاعات'],
      ],
      places: customer?.places ?? [],
      max_m: MAX_M,
      min_checkin: `${addDays(isoDay(), -MAX_LATE_DAYS)}T00:00`,
      live_min: 30,
      late_grace: isLateGrace(company),
      companions: companionsOf(company, person),
      planned_doubles: company.plans
        .filter((plan) => plan.kind === 'double' && plan.state === 'planned')
        .filter(
          (plan) => String(plan.rep_id) === person.id && `${plan.ctype}:${plan.cid}` === `${ctype}:${cid}`,
        )
        .flatMap(({ date, companion_id }) => (companion_id ? [{ date, companion_id }] : [])),
      products: [...products, ...others],
      line_n: products.length,
      due: customer ? dueOf(company, person, customer, products) : [],
      due_text: null,
      msg_chips: [...new Set(offeredMessages(company).map(chipOf))],
      msg_chip_cats: Object.fromEntries(offeredMessages(company).map((one) => [chipOf(one), one.category])),
      msg_texts: Object.fromEntries(
        products.concat(others).map((product) => [product, textsOf(company.productMessages, product)]),
      ),
      messages: {},
      reactions,
      topics,
    };
  });
};

function aboutCustomer(company: Company, person: Person, customer: Customer, line?: Line) {
  const { type, id, kind, specialty, reps, places, lat, lng, geo } = customer;
  const doctor = type === 'doctor';
  const owner = company.people.find((one) => one.id === reps[0]);
  return {
    c: {
      ctype: type,
      id,
      title: titleOf(customer),
      ...(!doctor && { kind_fa: kinds[kind] }),
      ...(doctor && {
        specialty_fa: specialty && specialties[specialty],
        ranks: Object.fromEntries(
          Object.entries(customer.grades).map(([product, grade]) => [product, gradeText(grade) ?? '']),
        ),
        badge: line && (gradeFor(company, customer, line) || null),
      }),
    },
    ...(owner && !reps.includes(person.id) && { owner: { name: owner.name } }),
    geo:
      places.length === 0 && lat && lng
        ? { lat, lng, approx_max: geo === 'city' ? APPROX_MAX_M : null }
        : null,
  };
}

/** Who may go along: whoever did so last comes first, then the manager, then colleagues of the line. */
function companionsOf({ people, visits }: Company, person: Person): VisitFormData['companions'] {
  const lately = visits.findLast(({ rep_id, double_with }) => double_with && String(rep_id) === person.id);
  const rank = (one: Person) =>
    one.id === String(lately?.double_with) ? 0 : one.id === person.managerId ? 1 : 2;
  return people
    .filter((one) => one !== person)
    .filter(
      (one) =>
        rank(one) < 2 ||
        (one.role === 'rep' && one.managerId === person.managerId && one.line === person.line),
    )
    .sort((one, two) => rank(one) - rank(two))
    .map(({ id, name, role, area }) => ({ id: Number(id), name, role, area }));
}

/** Presentations that a doctor's grades ask for in a month and that haven't been made in this one. */
function dueOf({ visits, gradeRules }: Company, person: Person, customer: Customer, products: string[]) {
  const since = addDays(isoDay(), -30);
  const seen = visits
    .filter((visit) => String(visit.rep_id) === person.id && visit.checkin > since && !isInvalid(visit))
    .filter((visit) => visit.ctype === customer.type && visit.cid === customer.id);
  return products.flatMap((product) => {
    const grade = gradeText(customer.grades[product]);
    const left = grade
      ? visitsByGrade({ gradeRules }, grade, person.line) -
        seen.filter((visit) => visit.products.includes(product)).length
      : 0;
    return left > 0 ? [{ product, left, where: 'در ۳۰ روز' }] : [];
  });
}
