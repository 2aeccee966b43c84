import type { Company } from '../company';
import { targetDoctors } from '../customers/customers';
import { capacityOf, type Person } from '../people/people';
import { needOf } from '../periods/gradeRules';
import { isValid, type Visit } from '../visits/visits';
import type { KpiDays } from './kpiPeriods';

/** What a rep's visits are measured by. */
export interface Goal {
  target: number;
  /** The visits that count toward it. */
  counted: Visit[];
  /** Valid visits to others than the target doctors. */
  other: number;
  /** What the target is made of; null for who has no doctors to go by, and undefined for who sells nothing. */
  basis?: 'selection' | 'targets' | 'capacity' | null;
}

/** The goal of some days, and which of the visits made in them count: of each doctor no more than that one needs. */
export function goalOf(company: Company, person: Person, days: KpiDays, made: readonly Visit[]): Goal {
  const { line } = person;
  const valid = made.filter(isValid);
  if (!line) return { target: 0, counted: valid, other: 0 };
  const doctors = targetDoctors(company, person.id);
  if (doctors.length === 0) return { target: 0, counted: [], other: valid.length, basis: null };
  const left = new Map(doctors.map((doctor) => [doctor.id, needOf(company, doctor, line, days)]));
  const target = [...left.values()].reduce((sum, need) => sum + need, 0);
  if (target === 0) {
    const capacity = Math.round(capacityOf(company, person) * days.months);
    return { target: capacity, counted: valid, other: 0, basis: 'capacity' };
  }
  const theirs = valid.filter(({ ctype, cid }) => ctype === 'doctor' && left.has(cid));
  const counted = theirs.filter(({ cid }) => {
    const need = left.get(cid) ?? 0;
    left.set(cid, need - 1);
    return need > 0;
  });
  return {
    target,
    counted,
    other: valid.length - theirs.length,
    basis: days.visits ? 'selection' : 'targets',
  };
}
