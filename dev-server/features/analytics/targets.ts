/*
 * Pairs each rep of the context with the doctors on their target list and tells how often and when
 * the rep was last there. Valid visits are first gathered by rep and doctor, then looked up for
 * each pair, so that doctors nobody visited appear too, with 0. The small helpers sort these pairs
 * by number of visits and by grade.
 */
import { type Customer, customerOf, titleOf } from '../../company/customers/customers';
import type { Person } from '../../company/people/people';
import { gradeFor } from '../../company/periods/gradeRules';
import { isValid } from '../../company/visits/visits';
import { type Scope, visitsOf } from './scope';

/** A doctor on a rep's target list, and how often that rep was there. */
export interface TargetDoctor {
  rep: Person;
  doctor: Customer;
  grade: string;
  /** Those that count. */
  visits: number;
  last: string | undefined;
}

const key = (rep: string | number, cid: number) => `${rep}:${cid}`;

export function targetsOf(scope: Scope): TargetDoctor[] {
  // `visitsOf` gives the newest first and appending keeps that order, which is why the first day
  // in a list is the last visit. Two visits on one day are two entries.
  const days = new Map<string, string[]>();
  for (const { ctype, cid, rep_id, checkin } of visitsOf(scope).filter(isValid)) {
    if (ctype !== 'doctor') continue;
    const of = key(rep_id, cid);
    days.set(of, [...(days.get(of) ?? []), checkin.slice(0, 10)]);
  }
  const doctors = scope.company.customers.filter(({ type }) => type === 'doctor');
  // A doctor on the lists of two reps comes out twice, each time with that rep's own visits and
  // the grade for that rep's line.
  return scope.people.flatMap((rep) =>
    doctors
      .filter(({ targets }) => targets.includes(rep.id))
      .map((doctor) => {
        const seen = days.get(key(rep.id, doctor.id)) ?? [];
        return {
          rep,
          doctor,
          grade: gradeFor(scope.company, doctor, rep.line),
          visits: seen.length,
          last: seen[0],
        };
      }),
  );
}

/**
 * Buckets run from 0 to 4: a doctor with 6 visits falls into 4.
 */
export const LAST_BUCKET = 4;

/** By number of visits; the last bucket is open. */
export const inBucket = ({ visits }: TargetDoctor, bucket: number) =>
  bucket === LAST_BUCKET ? visits >= LAST_BUCKET : visits === bucket;

export const isTop = ({ grade }: TargetDoctor) => ['KOL', 'A+', 'A'].includes(grade);

/**
 * A visit can outlive its customer, so there is a title for that case too.
 */
export const customerTitle = (scope: Scope, visit: { ctype: string; cid: number }) => {
  const customer = customerOf(scope.company, visit);
  return customer ? titleOf(customer) : 'مشتری حذف‌شده';
};
