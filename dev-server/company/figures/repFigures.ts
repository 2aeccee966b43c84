import { isoDay } from '@/core/format';
import type { VisitTarget } from '@/day/targets/VisitTarget';
import type { TeamKpiRow } from '@/desk/team/TeamKpiRow';
import { visitsOf } from '@/periods/model/grades';
import type { DaySpan } from '@/periods/model/Period';
import { activityKind } from '@/records/definitions/families';
import type { Company } from '../company';
import type { Customer } from '../customers/customers';
import { capacityOf, type Person } from '../people/people';
import { planningGrade, visitsByGrade } from '../periods/gradeRules';
import { typeOfRecord } from '../records/records';
import type { Visit } from '../visits/visits';
import type { KpiDays, KpiSpan } from './kpiPeriods';

/** All that is measured of a rep's work over a period; every screen that shows a rep's figures takes them from here. */
export interface RepFigures extends Omit<TeamKpiRow, 'rep' | 'flags'> {
  active: boolean;
  /** Of the doctors on the target list, those visited, and all. */
  covered: number;
  targets: number;
  coverage: number;
  nf: number;
  double: number;
  double_target: number;
  linked_pharmacy: number;
  linked_total: number;
  mi: number;
  open_followups: number;
  avg_duration: number;
  invalid: number;
  /** Visits a month. */
  capacity: number;
  /** How often doctors reacted how. */
  reactions: Record<string, number>;
}

const total = (numbers: number[]) => numbers.reduce((sum, one) => sum + one, 0);

const isIn = ({ start, end }: DaySpan, day: string) => day >= start && day <= end;

/** The figures of a period, or of the one before it. */
export function repFigures(
  company: Company,
  person: Person,
  span: KpiDays,
  when: 'now' | 'before' = 'now',
): RepFigures {
  const days = span[when];
  const visits = company.visits.filter(
    ({ rep_id, checkin }) => String(rep_id) === person.id && isIn(days, checkin.slice(0, 10)),
  );
  const records = company.records.filter(
    ({ rep_id, body, cancelled_at }) => rep_id === person.id && !cancelled_at && isIn(days, body.day),
  );
  const doctors = company.customers.filter(
    ({ type, targets }) => type === 'doctor' && targets.includes(person.id),
  );
  const seen = new Set(visits.filter(({ ctype }) => ctype === 'doctor').map(({ cid }) => cid));
  const covered = doctors.filter(({ id }) => seen.has(id)).length;
  const plans = company.plans.some((plan) => String(plan.rep_id) === person.id && isIn(days, plan.date));
  const { t_nf, t_double, t_coverage } = person.targets;
  return {
    ...targetOf(company, person, span, doctors, visits),
    ...linkedPharmacies(company, person, doctors, visits),
    active: visits.length > 0 || records.length > 0 || plans,
    covered,
    targets: doctors.length,
    coverage: doctors.length > 0 ? covered / doctors.length : 0,
    coverage_target: t_coverage,
    nf: records.filter((record) => activityKind(typeOfRecord(company, record)) === 'nf').length,
    nf_target: Math.round(t_nf * span.months),
    double: visits.filter(({ double_status }) => double_status === 'confirmed').length,
    double_target: Math.round(t_double * span.months),
    mi: total(visits.map(({ mi }) => mi.length)),
    open_followups: company.followups.filter(
      ({ rep_id, done_at, due }) => String(rep_id) === person.id && !done_at && due <= isoDay(),
    ).length,
    avg_duration: visits.length > 0 ? total(visits.map(({ duration }) => duration)) / visits.length : 0,
    invalid: visits.filter(({ valid }) => !valid).length,
    capacity: capacityOf(company, person),
    reactions: reactionsOf(visits),
  };
}

/** The visits that the rep's doctors need by their grades; of each doctor no more than that count. */
function targetOf(
  company: Company,
  person: Person,
  { months, visits: required }: KpiDays,
  doctors: Customer[],
  visits: Visit[],
): VisitTarget {
  const { line } = person;
  // Who sells nothing is measured by nothing.
  if (!line) return { visits: visits.length, target: 0 };
  const capacity = Math.round(capacityOf(company, person) * months);
  const need = (doctor: Customer) => {
    const grade = planningGrade(company, doctor, line);
    if (required) return visitsOf(required, grade);
    return Math.round((doctor.perMonth[line.name] ?? visitsByGrade(company, grade, line)) * months);
  };
  const made = new Map<number, number>();
  for (const { ctype, cid } of visits) if (ctype === 'doctor') made.set(cid, (made.get(cid) ?? 0) + 1);
  const needs = doctors.map((doctor) => ({ need: need(doctor), made: made.get(doctor.id) ?? 0 }));
  const target = total(needs.map((one) => one.need));
  const over_capacity = Math.max(0, visits.length - capacity);
  if (target === 0)
    return {
      ...{ visits: visits.length, target: capacity, target_done: visits.length, over_capacity },
      ...(doctors.length > 0
        ? { target_basis: 'capacity', target_basis_fa: 'ظرفیت ماهانه' }
        : { target_basis: null }),
    };
  return {
    visits: visits.length,
    target,
    target_done: total(needs.map((one) => Math.min(one.made, one.need))),
    target_basis: required ? 'selection' : 'targets',
    target_basis_fa: required ? 'پزشکان انتخابی دوره' : 'فهرست پزشکان هدف',
    target_other: visits.length - total(needs.map((one) => one.made)),
    over_capacity,
  };
}

/** Pharmacies of the rep near the offices of the target doctors, and those of them that were visited. */
function linkedPharmacies({ customers }: Company, { id }: Person, doctors: Customer[], visits: Visit[]) {
  const placeOf = ({ city, district }: Customer) => `${city}/${district}`;
  const near = new Set(doctors.map(placeOf));
  const linked = customers.filter(
    (one) => one.kind === 'pharmacy' && one.reps.includes(id) && near.has(placeOf(one)),
  );
  const seen = new Set(visits.filter(({ ctype }) => ctype === 'pharmacy').map(({ cid }) => cid));
  return { linked_pharmacy: linked.filter((one) => seen.has(one.id)).length, linked_total: linked.length };
}

function reactionsOf(visits: Visit[]): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const { reaction } of visits) if (reaction) counts[reaction] = (counts[reaction] ?? 0) + 1;
  return counts;
}

/** What a manager should know of the figures, the worst first. */
function flagsOf({ invalid, coverage, targets, double, open_followups }: RepFigures): string[] {
  return [
    invalid >= 4 && 'نامعتبر',
    targets > 0 && coverage < 0.5 && 'پوشش کم',
    double === 0 && 'بدون دابل ویزیت',
    open_followups > 3 && 'پیگیری معوق',
  ].filter((flag) => flag !== false);
}

/** A rep's row among the others, for managers. */
export function teamRow(company: Company, person: Person, span: KpiSpan): TeamKpiRow & RepFigures {
  const figures = repFigures(company, person, span);
  const { id, name, username, managerId, line, area, active } = person;
  return {
    ...figures,
    flags: figures.active ? flagsOf(figures) : [],
    rep: {
      ...{ id, name, username, area, active },
      manager_id: managerId,
      manager_name: company.people.find((one) => one.id === managerId)?.name ?? null,
      line: line?.name ?? null,
      unit: line?.unit ?? null,
    },
  };
}
