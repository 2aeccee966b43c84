/*
 * Turns stored plans and calendar records into the one kind of entry that the app shows. entriesOf
 * picks a rep's items for the wanted days, sends each through planEntry or recordEntry, and sorts
 * the two kinds together. Both builders end in told, which adds the marks, the lock of the week,
 * the office hours and the customer's head in the same way for each. Nothing is written back: a
 * missed state, for example, is worked out from the date at each reading and isn't stored.
 */
import { isoDay, satIndex } from '@/core/format';
import type { OfficeHours, PlanCustomer, PlanEntry, PlanKind } from '@/day/PlanEntry';
import { weekStarted } from '@/day/plans/weekStarted';
import { eventHow, familyOfType } from '@/records/definitions/families';
import type { Company } from '../../company/company';
import { type Customer, customerOf, kinds, specialties, titleOf } from '../../company/customers/customers';
import type { Person } from '../../company/people/people';
import { gradeFor } from '../../company/periods/gradeRules';
import type { Plan, PlanMarks } from '../../company/plans/plans';
import { customerBy, type StoredRecord, typeOfRecord } from '../../company/records/records';
import { lookOf, ownRows, typeBy } from '../../company/visits/ownRows';
import { stateOf } from '../records/detail';

/**
 * The order must match satIndex, which counts from Saturday; these are also the words used in a
 * customer's schedule.
 */
const WEEKDAYS = ['saturday', 'sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday'];

/** When a doctor's office is open on a day. */
export function hoursOn({ schedule }: Customer, day: string): OfficeHours | null {
  // The first row for the weekday counts. Without one the empty list leaves both times undefined,
  // and the answer is null.
  const [, from, to] = schedule.find(([weekday]) => weekday === WEEKDAYS[satIndex(day)]) ?? [];
  return from === undefined || to === undefined ? null : [from, to];
}

/** A customer as the plan of a rep shows it. */
export function headOf(company: Company, customer: Customer, rep: Person | undefined): PlanCustomer {
  const { type, id, kind, specialty, address, city, places } = customer;
  // The first place that has been located wins over the customer's own coordinates. The null
  // defaults stand in for missing ones.
  const { lat = null, lng = null } = places.find(({ located }) => located) ?? customer;
  // The grade is that for the rep's line, so one customer can show different ranks to different
  // reps. An empty grade becomes null.
  const rank = gradeFor(company, customer, rep?.line) || null;
  return {
    ctype: type,
    id,
    title: titleOf(customer),
    specialty_fa: specialty && specialties[specialty],
    kind_fa: kinds[kind],
    rank,
    badge: rank,
    address,
    city,
    lat,
    lng,
  };
}

/**
 * People have text ids while plans hold numbers, hence String. A null id turns into the text
 * "null" and finds nobody.
 */
const personOf = ({ people }: Company, id: number | string | null) =>
  people.find((one) => one.id === String(id));

/** What an item remembers, as the app is told of it. */
function told(
  company: Company,
  rep_id: number | string,
  marks: Partial<PlanMarks>,
  date: string,
  customer: Customer | undefined,
) {
  const { time_set_by, baseline, lock_change, change_reason } = marks;
  // Null hours alone don't mean closed: closed is true just when the customer has a schedule and
  // this weekday isn't in it. A customer without a schedule has unknown hours, and closed stays
  // false.
  const hours = customer ? hoursOn(customer, date) : null;
  return {
    time_set_by: time_set_by ? Number(time_set_by) : null,
    baseline_date: baseline?.date ?? null,
    baseline_kind: baseline?.kind ?? null,
    lock_change: lock_change ?? null,
    change_reason: change_reason ?? null,
    week_locked: weekStarted(date, isoDay()),
    hours,
    closed: !hours && !!customer?.schedule.length,
    customer: customer ? headOf(company, customer, personOf(company, rep_id)) : null,
  };
}

/** What nobody did by the end of its day has been missed. */
export const planState = ({ state, date }: Plan) =>
  state === 'planned' && date < isoDay() ? 'missed' : state;

/**
 * A title of its own comes before the customer's. A plan without made_by counts as created by its
 * rep.
 */
function planEntry(company: Company, plan: Plan): PlanEntry {
  const { id, date, kind, title, time, end_time, ctype, cid, rep_id, note, companion_id, visit_id } = plan;
  const customer = customerOf(company, plan);
  const type = plan.type ? typeBy(company, plan.type) : undefined;
  const companion = personOf(company, companion_id);
  return {
    id,
    date,
    kind,
    time,
    end_time,
    ctype,
    cid,
    rep_id,
    note,
    companion_id,
    visit_id,
    state: planState(plan),
    label: title ?? (customer ? titleOf(customer) : ''),
    of: type ? { ...lookOf(type), tick: false } : null,
    companion: companion ? { id: Number(companion.id), name: companion.name } : null,
    created_by: Number(plan.made_by ?? rep_id),
    source: plan.isAuto ? 'auto' : 'app',
    ...told(company, rep_id, plan, date, customer),
  };
}

/**
 * Narrows a type's base to the kinds a plan knows. recordEntry shows any other base as office, so
 * an entry made from a record is never a visit or a double, and counts of planned visits leave it
 * out.
 */
const isPlanKind = (base: string): base is PlanKind => ['office', 'meeting', 'leave'].includes(base);

function recordEntry(company: Company, record: StoredRecord): PlanEntry {
  // A record that was never marked has no marks at all, and the empty default lets told read it
  // like a plan.
  const { id, body, rep_id, made_by, marks = {} } = record;
  const type = typeOfRecord(company, record);
  return {
    id,
    date: body.day,
    kind: isPlanKind(type.base) ? type.base : 'office',
    state: stateOf(company, record, type),
    label: body.title || type.name,
    time: body.time ?? null,
    end_time: body.end_time ?? null,
    note: body.note ?? null,
    of: { ...lookOf(type), tick: eventHow(type.spec) === 'tick' },
    own: ownRows(company, type, body.values),
    rep_id: Number(rep_id),
    created_by: Number(made_by),
    source: 'app',
    ...told(company, rep_id, marks, body.day, customerBy(company, body.customer)),
  };
}

/** Office work, meetings and leave that were recorded with one of the company's types stand in the plan. */
export const inCalendar = (company: Company, record: StoredRecord) =>
  familyOfType(typeOfRecord(company, record)) === 'calendar';

/** A rep's plan of some days: in the rep's own order, else what has a time first. */
export function entriesOf(company: Company, rep: string, wanted: (day: string) => boolean): PlanEntry[] {
  // The place is kept beside each entry for sorting and is dropped again at the end.
  const placed = [
    ...company.plans
      .filter(({ rep_id, date }) => String(rep_id) === rep && wanted(date))
      .map((plan) => ({ place: plan.place, entry: planEntry(company, plan) })),
    ...company.records
      .filter((one) => one.rep_id === rep && wanted(one.body.day) && inCalendar(company, one))
      .map((record) => ({ place: record.marks?.place, entry: recordEntry(company, record) })),
  ];
  // One placed item switches the whole result to the rep's order, over all wanted days together.
  // The loose comparison also catches records without marks, whose place is undefined.
  const isOrdered = placed.some(({ place }) => place != null);
  // In the rep's order, items without a place go last with 1000. Otherwise "09:30" becomes 930,
  // and 3000 puts items without a time after 23:59, which is 2359. On equal keys the sort is
  // stable, so plans stay before records.
  const key = ({ place, entry }: (typeof placed)[number]) =>
    isOrdered ? (place ?? 1000) : entry.time ? Number(entry.time.replace(':', '')) : 3000;
  return placed.sort((one, two) => key(one) - key(two)).map(({ entry }) => entry);
}

/** Whether the rep has set the order of a day. */
export const isOrdered = ({ plans, records }: Company, rep: string, day: string): boolean =>
  plans.some((one) => one.place !== null && one.date === day && String(one.rep_id) === rep) ||
  records.some((one) => one.marks?.place != null && one.body.day === day && one.rep_id === rep);
