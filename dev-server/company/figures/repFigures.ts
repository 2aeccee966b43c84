import { isoDay } from '@/core/format';
import type { VisitTarget } from '@/day/targets/VisitTarget';
import type { TeamKpiRow } from '@/desk/team/TeamKpiRow';
import type { DaySpan } from '@/periods/model/Period';
import { activityKind } from '@/records/definitions/families';
import type { Company } from '../company';
import { type Customer, targetDoctors } from '../customers/customers';
import { capacityOf, type Person } from '../people/people';
import { isCounted, typeOfRecord } from '../records/records';
import { isInvalid, isValid, type Visit } from '../visits/visits';
import { goalOf } from './goal';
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
    (record) => record.rep_id === person.id && isCounted(record) && isIn(days, record.body.day),
  );
  const doctors = targetDoctors(company, person.id);
  const valid = visits.filter(isValid);
  const seen = new Set(valid.filter(({ ctype }) => ctype === 'doctor').map(({ cid }) => cid));
  const covered = doctors.filter(({ id }) => seen.has(id)).length;
  const plans = company.plans.some((plan) => String(plan.rep_id) === person.id && isIn(days, plan.date));
  const { t_nf, t_double, t_coverage } = person.targets;
  // market news without a visit: the page of all of it, and the month's workbook, list them too
  const heardElsewhere = company.marketNews.filter(
    ({ rep_id, created_at }) => String(rep_id) === person.id && isIn(days, created_at.slice(0, 10)),
  );
  return {
    ...toldGoal(company, person, span, visits),
    ...linkedPharmacies(company, person, doctors, valid),
    active: visits.length > 0 || records.length > 0 || plans,
    covered,
    targets: doctors.length,
    coverage: doctors.length > 0 ? covered / doctors.length : 0,
    coverage_target: t_coverage,
    nf: records.filter((record) => activityKind(typeOfRecord(company, record)) === 'nf').length,
    nf_target: Math.round(t_nf * span.months),
    double: valid.filter(({ double_status }) => double_status === 'confirmed').length,
    double_target: Math.round(t_double * span.months),
    mi: total(visits.map(({ mi }) => mi.length)) + heardElsewhere.length,
    open_followups: company.followups.filter(
      ({ rep_id, done_at, due }) => String(rep_id) === person.id && !done_at && due <= isoDay(),
    ).length,
    avg_duration: visits.length > 0 ? total(visits.map(({ duration }) => duration)) / visits.length : 0,
    invalid: visits.filter(isInvalid).length,
    capacity: capacityOf(company, person),
    reactions: reactionsOf(visits),
  };
}

const BASES = { selection: 'پزشکان انتخابی دوره', targets: 'فهرست پزشکان هدف', capacity: 'ظرفیت ماهانه' };

/** The goal as the app is told of it. */
function toldGoal(company: Company, person: Person, days: KpiDays, visits: readonly Visit[]): VisitTarget {
  const { target, counted, other, basis } = goalOf(company, person, days, visits);
  if (basis === undefined) return { visits: visits.length, target };
  const capacity = Math.round(capacityOf(company, person) * days.months);
  return {
    visits: visits.length,
    target,
    target_done: counted.length,
    target_basis: basis,
    ...(basis && { target_basis_fa: BASES[basis] }),
    ...((basis === 'selection' || basis === 'targets') && { target_other: other }),
    over_capacity: Math.max(0, visits.filter(isValid).length - capacity),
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
      id,
      name,
      username,
      area,
      active,
      manager_id: managerId,
      manager_name: company.people.find((one) => one.id === managerId)?.name ?? null,
      line: line?.name ?? null,
      unit: line?.unit ?? null,
    },
  };
}
