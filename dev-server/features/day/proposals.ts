/*
 * Works out which doctors a rep could still visit and where they fit into a day. proposalsFor
 * starts from the overdue doctors, leaves out those already planned, and adds office hours, city
 * and position. gapsIn then matches such proposals with the free time between appointments, and
 * whyProposed puts the reasons for one into words.
 */
import { fa, isoDay, minutes } from '@/core/format';
import { distanceM } from '@/core/location/proof';
import type { GapDoctor, PlanGap } from '@/day/CalendarData';
import type { PlanEntry } from '@/day/PlanEntry';
import type { Company } from '../../company/company';
import { customerOf } from '../../company/customers/customers';
import type { Person } from '../../company/people/people';
import { headOf, hoursOn } from './entries';
import { overdueOf } from './overdue';

/** Doctors whom a rep should visit again and hasn't planned yet, first those with an open office on that day. */
export function proposalsFor(company: Company, rep: Person, day: string) {
  // Looks at plans from today on, not only at the day asked for: a doctor planned for next week
  // isn't proposed for tomorrow. A cancelled plan doesn't hide the doctor.
  const planned = new Set(
    company.plans
      .filter(
        ({ rep_id, date, state }) => String(rep_id) === rep.id && date >= isoDay() && state !== 'cancelled',
      )
      .map(({ ctype, cid }) => `${ctype}:${cid}`),
  );
  // The final sort only splits doctors with hours on that day from those without. As it is stable,
  // the order of overdueOf stays within both groups.
  return overdueOf(company, rep)
    .filter(({ id }) => !planned.has(`doctor:${id}`))
    .flatMap((doctor) => {
      const customer = customerOf(company, { ctype: 'doctor', cid: doctor.id });
      if (!customer) return [];
      // an office that was never found on the map lies in no city
      const city = customer.places.some(({ located }) => located) ? customer.city : null;
      return [{ ...doctor, hours: hoursOn(customer, day), city, at: headOf(company, customer, rep) }];
    })
    .sort((one, two) => Number(!one.hours) - Number(!two.hours));
}

type Proposal = ReturnType<typeof proposalsFor>[number];

/** Minutes that a visit takes, with the way to it. */
const VISIT = 45;

const minuteOf = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3, 5));
const clock = (minute: number) =>
  [Math.floor(minute / 60), minute % 60].map((part) => String(part).padStart(2, '0')).join(':');

/** Where another visit fits between two appointments, with doctors near the first. */
export function gapsIn(entries: readonly PlanEntry[], doctors: readonly Proposal[]): PlanGap[] {
  // Times compare correctly as text because they are padded, like "09:30" before "10:00".
  const timed = entries
    .filter(({ time, state }) => time && state === 'planned')
    .sort((one, two) => (one.time ?? '').localeCompare(two.time ?? ''));
  // The last appointment has none after it, so it opens no gap. The slice starts at 0, so at is
  // also the index in timed.
  return timed.slice(0, -1).flatMap((before, at) => {
    const start = minuteOf(before.time ?? '') + VISIT;
    const end = minuteOf(timed[at + 1]?.time ?? '');
    const { lat, lng } = before.customer ?? {};
    // The free time must hold a whole visit. Between 10:00 and 12:00 it runs from 10:45 and has 75
    // minutes, which is enough; with the next one at 11:15 only 30 remain. Without a position no
    // distance can be measured, so the gap is skipped.
    if (end - start < VISIT || !lat || !lng) return [];
    const cands = doctors
      .flatMap((doctor): GapDoctor[] => {
        const { id, title, badge, rank, gap, hours } = doctor;
        if (!doctor.at.lat || !doctor.at.lng) return [];
        const dist = Math.round(distanceM(lat, lng, doctor.at.lat, doctor.at.lng));
        const open = hours && `${minutes(hours[0])} تا ${minutes(hours[1])}`;
        // The proposed slot lies 15 minutes into the gap: one that starts at 10:45 proposes 11:00.
        return [{ id, name: title, badge, rank, gap, dist, slot: clock(start + 15), hours: open }];
      })
      .sort((one, two) => one.dist - two.dist)
      .slice(0, 3);
    return cands.length > 0
      ? [{ start: clock(start), end: clock(end), after: { label: before.label }, cands }]
      : [];
  });
}

/**
 * A gap of 999 or more reads as never visited. Without office hours the last part is null and gets
 * filtered out.
 */
export const whyProposed = ({ gap, due_days, hours }: Proposal): string =>
  [
    gap < 999 ? `${fa(gap)} روز از آخرین ویزیت` : 'بدون ویزیت',
    `هر ${fa(due_days)} روز`,
    hours && `مطب از ${minutes(hours[0])}`,
  ]
    .filter(Boolean)
    .join(' · ');
