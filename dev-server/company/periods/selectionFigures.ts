/*
 * Turns a rep's chosen doctors into the numbers a period is judged by: what is needed, what is
 * done, and whether the remaining working days can hold the rest. doctorFigures counts visits and
 * plans per doctor, figuresOf sums these rows and sets them against workingDays and perDay.
 * Nothing is stored or changed; results depend on today's date.
 */
import { addDays, daysBetween, isoDay, isWorkday } from '@/core/format';
import type { SelectionCounts } from '@/periods/model/PeriodSelection';
import type { PeriodCapacity, PeriodProgress } from '@/periods/model/progress';
import type { Company } from '../company';
import type { Customer } from '../customers/customers';
import { capacityOf, type Person } from '../people/people';
import { holidaysOf } from '../plans/holidays';
import { isValid } from '../visits/visits';
import { gradeFor, needOf } from './gradeRules';
import type { StoredPeriod, StoredSelection } from './periods';

export interface DoctorFigures {
  customer: Customer;
  grade: string;
  required: number;
  /**
   * Not capped at required; figuresOf caps it when summing.
   */
  done: number;
  planned: number;
}

/** How a rep's choice for a period stands: each doctor, and all together. */
export interface Figures {
  doctors: DoctorFigures[];
  counts: SelectionCounts;
  capacity: PeriodCapacity;
  progress: PeriodProgress;
}

const total = (numbers: number[]) => numbers.reduce((sum, one) => sum + one, 0);

/** Without holidays. */
export function workingDays(company: Company, person: Person, from: string, to: string): number {
  const free = new Set(holidaysOf(company, person).map(({ day }) => day));
  // Both ends count, so from equal to to is one day; a from after to gives none.
  const days = Array.from({ length: Math.max(0, daysBetween(from, to) + 1) }, (_, at) => addDays(from, at));
  return days.filter((day) => isWorkday(day) && !free.has(day)).length;
}

/** Visits that a rep makes on a working day, of the 22 that a month has. */
export const perDay = (company: Company, person: Person) =>
  Math.round((capacityOf(company, person) / 22) * 10) / 10;

export function figuresOf(
  company: Company,
  period: StoredPeriod,
  person: Person,
  { doctors: chosen, status, changes }: StoredSelection,
): Figures {
  const today = isoDay();
  // The later of today and the period's start: days already gone offer no room, nor do days before
  // the period.
  const from = addDays(today, Math.max(0, daysBetween(today, period.start)));
  const doctors = doctorFigures(company, period, person, chosen);
  const need = total(doctors.map(({ required }) => required));
  // Extra visits to one doctor don't make up for another: 5 done of 3 required counts as 3, so
  // left can't be lowered by them.
  const done = total(doctors.map((one) => Math.min(one.done, one.required)));
  const left = need - done;
  const days = workingDays(company, person, from, period.end);
  const each = perDay(company, person);
  // The daily rate is already rounded: a capacity of 100 gives 4.5 a day, so 20 days hold 90
  // visits.
  const room = Math.round(days * each);
  const length = daysBetween(period.start, period.end) + 1;
  // Today counts as a full day: on day 3 of 10 this is 0.3, so a need of 40 expects 12 visits, and
  // 11 are on track, being above 10.8.
  const elapsed = Math.max(0, Math.min(1, (daysBetween(period.start, today) + 1) / length));
  const expected = Math.round(need * elapsed * 10) / 10;
  const by_grade: Record<string, number> = {};
  for (const { grade } of doctors) by_grade[grade || '-'] = (by_grade[grade || '-'] ?? 0) + 1;
  return {
    doctors,
    counts: { n: doctors.length, need, pending: changes.length, by_grade },
    capacity: {
      left,
      room,
      days,
      per_day: each,
      days_total: workingDays(company, person, period.start, period.end),
      done,
      need,
      ...(room > 0 && { share: left / room }),
      over: left > room,
    },
    progress: {
      need,
      done,
      expected,
      rate: need ? done / need : 0,
      elapsed,
      full: doctors.filter((one) => one.required > 0 && one.done >= one.required).length,
      seen: doctors.filter((one) => one.done > 0).length,
      doctors: doctors.length,
      on_track: done >= 0.9 * expected,
      in_force: status === 'approved',
    },
  };
}

/** What each of these doctors needs in the period, and what the rep has done and planned of it. */
export function doctorFigures(
  { customers, visits, plans, gradeRules }: Company,
  period: StoredPeriod,
  person: Person,
  ids: readonly number[],
): DoctorFigures[] {
  // Repeated ids yield one row, ids of no doctor yield none, and rows follow the order of
  // customers.
  const wanted = new Set(ids);
  const isIn = (day: string) => day >= period.start && day <= period.end;
  const count = (cids: (number | null)[]) => {
    const times = new Map<number | null, number>();
    for (const cid of cids) times.set(cid, (times.get(cid) ?? 0) + 1);
    return times;
  };
  // Visits and plans hold the rep's id as a number, a person holds it as text.
  const own = (one: { rep_id: number; ctype: string | null }) =>
    one.ctype === 'doctor' && String(one.rep_id) === person.id;
  const done = count(
    visits.filter((one) => own(one) && isValid(one) && isIn(one.checkin.slice(0, 10))).map(({ cid }) => cid),
  );
  // Plans from before today are left out even if still marked planned.
  const planned = count(
    plans
      .filter((one) => own(one) && one.state === 'planned' && one.date >= isoDay() && isIn(one.date))
      .map(({ cid }) => cid),
  );
  return customers
    .filter(({ type, id }) => type === 'doctor' && wanted.has(id))
    .map((customer) => ({
      customer,
      grade: gradeFor({ gradeRules }, customer, person.line),
      required: needOf({ gradeRules }, customer, person.line, { months: 0, visits: period.visits }),
      done: done.get(customer.id) ?? 0,
      planned: planned.get(customer.id) ?? 0,
    }));
}
