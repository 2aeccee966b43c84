import { z } from 'zod';
import { daysBetween, isoDay } from '@/core/format';
import type { HomeCustomer, RepHomeData } from '@/services/rep-home';
import type { Company } from '../../company/company';
import {
  type Customer,
  customerOf,
  GRADES,
  kinds,
  lineGrade,
  specialties,
  titleOf,
  visitsByGrade,
} from '../../company/customers';
import { isRep, type Person } from '../../company/people';
import { newestFirst } from '../../company/visits';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { followupOf } from '../customers/followups';

const query = z.strictObject({ period: z.enum(['30', 'month', 'last', 'quarter', 'plan']).optional() });

/** The rep's day. */
export const home: Feature = ({ call, company }) => {
  call('GET /rep/home', { query }, (viewer): RepHomeData => {
    if (!isRep(viewer)) throw new Refusal(403, 'این بخش برای مدرپ‌هاست.');
    const { person } = viewer;
    const today = isoDay();
    const own = <Row extends { rep_id: number }>(rows: Row[]) =>
      rows.filter(({ rep_id }) => String(rep_id) === person.id);
    const overdue = overdueOf(company, person);
    return {
      today_plans: own(company.plans)
        .filter(({ date }) => date === today)
        .map((plan) => {
          const customer = customerOf(company, plan);
          return {
            ...plan,
            customer: customer && headOf(customer),
            label: plan.title ?? (customer ? titleOf(customer) : ''),
          };
        }),
      fus: own(company.followups)
        .filter(({ done_at, due }) => !done_at && daysBetween(today, due) <= 7)
        .map((task) => {
          const customer = customerOf(company, task);
          return { ...followupOf(company, task), customer: customer && headOf(customer) };
        }),
      plan: overdue.slice(0, 20),
      overdue: overdue.length,
      recent: newestFirst(own(company.visits))
        .slice(0, 8)
        .map((visit) => {
          const customer = customerOf(company, visit);
          const { id, ctype, cid, checkin, products, reaction, reactions } = visit;
          const { absent, review, late, trust, lat, off_time, valid, source, vtype } = visit;
          return {
            ...{ id, ctype, cid, checkin, products, reaction, reactions },
            ...{ absent, review, late, trust, lat, off_time, valid, source, vtype },
            customer: customer && headOf(customer),
          };
        }),
    };
  });
};

function headOf(customer: Customer): HomeCustomer & { lat: number | null; lng: number | null } {
  const { type, id, kind, specialty, address, city, places } = customer;
  const { lat = null, lng = null } = places.find(({ located }) => located) ?? customer;
  return {
    ctype: type,
    id,
    title: titleOf(customer),
    specialty_fa: specialty && specialties[specialty],
    kind_fa: kinds[kind],
    ...{ address, city, lat, lng },
  };
}

/** Target doctors who weren't visited as often as their grade asks for, the most neglected first. */
function overdueOf({ customers, visits }: Company, person: Person) {
  const line = person.lines[0];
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
        due_days: Math.round(30 / visitsByGrade(badge)),
        badge,
        rank: badge,
      };
    })
    .filter(({ gap, due_days }) => gap > due_days)
    .sort(
      (one, two) => GRADES.indexOf(one.badge as 'A') - GRADES.indexOf(two.badge as 'A') || two.gap - one.gap,
    );
}
