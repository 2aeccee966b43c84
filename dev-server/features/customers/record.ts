import { isoDay } from '@/core/format';
import type { Customer as CustomerAnswer, CustomerRecord } from '@/customers/Customer';
import type { Company } from '../../company/company';
import {
  type Customer,
  centersOf,
  gradeText,
  kinds,
  specialties,
  titleOf,
} from '../../company/customers/customers';
import { textsOf } from '../../company/customers/messages';
import { isRep, type Line, lineOf, type Person, teamOf, type Viewer } from '../../company/people/people';
import { gradeFor, monthlyNeed, visitsByGrade } from '../../company/periods/gradeRules';
import { openRound } from '../../company/periods/grading';
import { newestFirst, type Visit } from '../../company/visits/visits';
import { editingOf, repChoice } from './editing';
import { followupOf } from './followups';
import { placesOf } from './places';

/** A customer with all that this viewer may see and do. */
export function customerRecord(company: Company, customer: Customer, viewer: Viewer): CustomerAnswer {
  const me = Number(viewer.person.id);
  const rep = isRep(viewer);
  const team = new Set(teamOf(company, viewer).map(({ id }) => Number(id)));
  const line = lineOf(viewer);
  const visits = newestFirst(
    company.visits.filter(({ ctype, cid }) => ctype === customer.type && cid === customer.id),
  );
  const own = visits.filter((visit) => !line || visit.line === line.name);
  const other = visits.find((visit) => line && visit.line !== line.name);
  const holders = company.people.filter(({ id }) => customer.reps.includes(id));
  const next = company.plans
    .filter((plan) => plan.cid === customer.id && plan.ctype === customer.type && plan.state === 'planned')
    .filter(({ rep_id, date }) => (rep ? rep_id === me : true) && date >= isoDay())
    .sort((one, two) => one.date.localeCompare(two.date))[0];

  return {
    c: recordOf(company, customer, viewer, line),
    tabs:
      customer.type === 'doctor'
        ? ['summary', 'history', 'messages', 'info']
        : ['summary', 'history', 'info'],
    visits: visits.map((visit) =>
      visitRow(company, visit, line, visit.rep_id === me || team.has(visit.rep_id)),
    ),
    last_label: line ? `آخرین ویزیت لاین ${line.name}` : null,
    last_visit: own[0] ? { checkin: own[0].checkin, absent: own[0].absent } : null,
    last_other: other && { line: other.line, checkin: other.checkin, absent: other.absent },
    next_plan: next && { date: next.date, time: next.time },
    next_label: next && 'برنامه بعدی',
    list_reps: holders.map((one) => ({ ...repChoice(one), active: 1 })),
    owner: holders[0] ? { name: holders[0].name } : null,
    ...(rep && customer.type === 'doctor' && { grading_round: roundFor(company, viewer.person) }),
    on_my_list: rep && customer.reps.includes(viewer.person.id),
    ...placesOf(company, customer, viewer),
    ...editingOf(company, customer, viewer),
    fus: company.followups
      .filter(({ ctype, cid }) => ctype === customer.type && cid === customer.id)
      .filter(({ rep_id }) => rep_id === me || team.has(rep_id))
      .map((task) => followupOf(company, task)),
    mi: visits.flatMap(({ mi, checkin, id, rep_id }) =>
      mi.map((piece) => ({ ...piece, created_at: checkin, visit_id: id, rep_id })),
    ),
    messages: messagesFor(company, customer, line),
    linked_doctors: linkedDoctors(company, customer, line),
    staff: customer.staff,
    grades: customer.grades,
    center: nameOf(company, 'center', centersOf(customer)[0]),
    pharmacy: nameOf(company, 'pharmacy', customer.pharmacy_id),
  };
}

/** The round in which a rep grades doctors now. */
function roundFor(company: Company, person: Person) {
  const round = openRound(company, person);
  return round ? { id: round.id, title: round.title, end: round.end } : null;
}

function recordOf(company: Company, customer: Customer, viewer: Viewer, line?: Line): CustomerRecord {
  const { type, id, targets, perMonth } = customer;
  const grade = gradeFor(company, customer, line) || null;
  const doctor = type === 'doctor';
  return {
    ctype: type,
    id,
    title: titleOf(customer),
    kind_fa: kinds[customer.kind],
    city: customer.city,
    address: customer.address,
    mobile: customer.mobile,
    phone: customer.phone,
    code: `${type.slice(0, 1).toUpperCase()}-${1000 + id}`,
    lat: customer.lat,
    lng: customer.lng,
    geo: customer.geo,
    note: customer.note,
    rating: customer.rating,
    ...(type === 'pharmacy' && { owner: customer.name.replace('داروخانه ', '') }),
    ...(doctor &&
      ({
        specialty_fa: customer.specialty && specialties[customer.specialty],
        mc_no: String(40_000 + id),
        ...(line && { grade_label: `گرید لاین ${line.name}`, grade, badge: grade }),
        rank: grade,
        kol: grade === 'KOL',
        line_products: (line?.products ?? []).map((product) => {
          const text = gradeText(customer.grades[product]);
          return { product, grade: text, need: text ? visitsByGrade(company, text, line) : 0 };
        }),
        ranks: Object.fromEntries(
          Object.entries(customer.grades).map(([name, one]) => [name, gradeText(one)]),
        ),
        per_month: monthlyNeed(company, customer, line),
        freq: (line && perMonth[line.name]) ?? null,
        target: isRep(viewer) ? targets.includes(viewer.person.id) : targets.length > 0,
        schedule: customer.schedule,
      } satisfies Partial<CustomerRecord>)),
  };
}

function visitRow({ people }: Company, visit: Visit, line: Line | undefined, mayOpen: boolean) {
  const { id, checkin, summary, products, reactions, reaction } = visit;
  const { review, valid, late, trust, lat, off_time, absent, vtype, source } = visit;
  const rep = people.find((one) => Number(one.id) === visit.rep_id);
  return {
    id,
    checkin,
    summary,
    products,
    reactions,
    reaction,
    rep: rep ? { name: rep.name } : null,
    review,
    valid,
    late,
    trust,
    lat,
    off_time,
    absent,
    vtype,
    source,
    can_open: mayOpen,
    ...(line && visit.line !== line.name && { other_line: visit.line }),
  };
}

function messagesFor(company: Company, customer: Customer, line?: Line): CustomerAnswer['messages'] {
  if (customer.type !== 'doctor') return {};
  const products = line?.products ?? Object.keys(customer.grades);
  return Object.fromEntries(products.map((product) => [product, textsOf(company.productMessages, product)]));
}

function linkedDoctors(company: Company, { type, id }: Customer, line?: Line) {
  if (type === 'doctor') return [];
  return company.customers
    .filter((one) => (type === 'center' ? centersOf(one).includes(id) : one.pharmacy_id === id))
    .filter((one) => one.type === 'doctor')
    .map((one) => ({
      id: one.id,
      name: one.name,
      rank: gradeFor(company, one, line),
    }));
}

function nameOf({ customers }: Company, type: Customer['type'], id: number | null | undefined) {
  const found = id && customers.find((one) => one.type === type && one.id === id);
  return found ? { id: found.id, name: found.name } : null;
}
