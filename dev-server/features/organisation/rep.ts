/*
 * Answers with one rep's page and saves changes to him. Both calls begin with findRep; reading
 * then gathers figures, visits, follow-ups, events and products into one answer, while saving puts
 * its own refusals before the write, because change alters the shared Person object in place.
 * Figures, events and products look back from the start of the 30 day span, whereas the counts by
 * record type cover the current month.
 */
import { z } from 'zod';
import { addDays, isoDay, isWorkday } from '@/core/format';
import { weekStarted } from '@/day/plans/weekStarted';
import type { RepPageData } from '@/organisation/rep/RepPageData';
import type { RepChange, RepRecord } from '@/organisation/rep/RepRecord';
import type { Company } from '../../company/company';
import { gradeText, targetDoctors } from '../../company/customers/customers';
import { kpiSpan } from '../../company/figures/kpiPeriods';
import { repFigures } from '../../company/figures/repFigures';
import { capacityOf, type Person } from '../../company/people/people';
import { visitsByGrade } from '../../company/periods/gradeRules';
import { typeOfRecord } from '../../company/records/records';
import { offeredTypes } from '../../company/records/recordTypes';
import { isValid, newestFirst } from '../../company/visits/visits';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { followupOf } from '../customers/followups';
import { countTypes } from '../day/home';
import { overdueOf } from '../day/overdue';
import { chartOf } from '../desk/home';
import { countsOf } from '../records/event';
import { told } from '../review/told';
import { findRep, judgeUsername, signOut } from './accounts';
import { choicesFor, lineNamed } from './reps';

/**
 * The upper bound holds for each target; t_coverage narrows it to 100 because it arrives as a
 * percentage.
 */
const whole = z.number().int().min(0).max(999_999);

/**
 * An optional field that is left out keeps its stored value. The required texts region, area, line
 * and manager_id are different: sent empty, they clear what was stored. Unknown keys are refused.
 */
export const repChange = z.strictObject({
  name: z.string().min(2).max(80).optional(),
  username: z.string().optional(),
  region: z.string(),
  area: z.string(),
  own_target: z.boolean().nullable(),
  t_visits: whole.optional(),
  t_nf: whole.optional(),
  t_double: whole.optional(),
  t_coverage: whole.max(100).optional(),
  line: z.string(),
  manager_id: z.string(),
  active: z.union([z.literal(0), z.literal(1)]),
}) satisfies z.ZodType<RepChange>;

/** One rep, as those see him who lead him. */
export const rep: Feature = ({ call, company }) => {
  call('GET /admin/reps/:id', {}, ({ params, ...viewer }): RepPageData => {
    const person = findRep(company, viewer, params.id);
    return { ...pageOf(company, person), ...choicesFor(company, viewer) };
  });

  call('PATCH /admin/reps/:id', { body: repChange }, ({ params, body, ...viewer }) => {
    const person = findRep(company, viewer, params.id);
    // An unchanged name keeps the line object he already has and skips lineNamed, which accepts
    // active lines alone. Without this, a rep whose line was since closed could not be saved at
    // all.
    const line = !body.line
      ? null
      : body.line === person.line?.name
        ? person.line
        : lineNamed(company, viewer, body.line);
    const { role } = viewer.person;
    // Having no manager is null on the person and an empty text in the body, so both are brought
    // to text before comparing. Anybody but an admin has to send the present manager back
    // unchanged.
    if (role !== 'admin' && body.manager_id !== (person.managerId ?? ''))
      throw new Refusal(403, 'مدیر مدرپ را ادمین تعیین می‌کند.');
    const { name, username, active } = body;
    // As active is 0 or 1 and the stored value a boolean, the last test is true exactly when they
    // disagree: sent 0 gives !0 = true, which equals a stored true, so that is a change. A name or
    // username is refused by its mere presence, even if it is the same.
    if (person.role !== 'rep' && (name !== undefined || username !== undefined || !active === person.active))
      throw new Refusal(403, 'نام، نام کاربری و فعال‌بودن مدیران را ادمین در صفحه مدیران تعیین می‌کند.');
    if (body.username !== undefined && body.username !== person.username)
      judgeUsername(company, body.username, person);
    change(person, body, line);
    // Reads the value that change has just written, so the order of these two matters.
    if (!person.active) signOut(company, person);
    return { message: 'تغییرات ذخیره شد.' };
  });
};

/**
 * Replaces the targets object as a whole, so a target not named here would be lost on the next
 * save. Coverage is stored as a fraction: 85 in the body becomes 0.85.
 */
export function change(person: Person, body: RepChange, line: Person['line']) {
  const { targets } = person;
  Object.assign(person, {
    name: body.name ?? person.name,
    username: body.username ?? person.username,
    region: body.region || null,
    area: body.area || null,
    managerId: body.manager_id || null,
    active: body.active === 1,
    line,
    targets: {
      t_nf: body.t_nf ?? targets.t_nf,
      t_double: body.t_double ?? targets.t_double,
      t_coverage: body.t_coverage === undefined ? targets.t_coverage : body.t_coverage / 100,
      // without an own capacity that of the line holds, whatever the number says
      t_visits: body.own_target === false ? null : (body.t_visits ?? targets.t_visits),
    },
  });
}

export function recordOf(company: Company, person: Person): RepRecord {
  const { id, name, username, active, role, region, area, line, managerId, targets } = person;
  // The latest app among his devices. The times are compared as text, descending; with no device
  // that has an app this is undefined and both app fields become null.
  const app = company.devices
    .flatMap((device) => (device.personId === id && device.app ? [device.app] : []))
    .sort((one, two) => two.at.localeCompare(one.at))[0];
  // t_visits has to follow the spread of targets, or the stored number would win over the capacity
  // in force. t_own tells the two cases apart: it is true when he has a line and a number of his
  // own. Coverage leaves as the stored fraction.
  return {
    id,
    name,
    username,
    active,
    role,
    region,
    area,
    line: line?.name ?? null,
    manager_id: managerId,
    ...targets,
    t_visits: line ? capacityOf(company, person) : targets.t_visits,
    t_own: !!line && targets.t_visits !== null,
    app_version: app?.tag ?? null,
    app_version_at: app?.at ?? null,
  };
}

function pageOf(company: Company, person: Person): RepPageData {
  const span = kpiSpan('30');
  // rep_id may be a number or a text while a person's id is text, so they are compared as text.
  const isOwn = (of: { rep_id: number | string }) => String(of.rep_id) === person.id;
  const overdue = overdueOf(company, person);
  // Takes the reactions out, so that k carries the remaining figures only.
  const { reactions: _, ...k } = repFigures(company, person, span);
  const next = nextWorkingDay(isoDay());
  // A missing or zero target gives no warning. With a capacity of 120, a target of 130 warns and
  // one of 120 does not.
  const isOver = !!k.target && k.target > k.capacity;
  // The count of overdue is taken before the cut: with 34 of them the page says 34 and lists the
  // first 20.
  return {
    r: recordOf(company, person),
    k,
    overdue: overdue.length,
    plan: overdue.slice(0, 20),
    next_day: next,
    next_locked: weekStarted(next, isoDay()),
    recent: newestFirst(company.visits.filter(isOwn))
      .slice(0, 10)
      .map((visit) => told(company, visit)),
    fus: company.followups
      .filter((task) => isOwn(task) && !task.done_at)
      .map((task) => followupOf(company, task)),
    events: heldBy(company, person, span.now.start),
    target_warning: isOver
      ? 'فهرست پزشکان هدف او بیش از ظرفیت ماهانه‌اش ویزیت لازم دارد؛ فهرست یا ظرفیت را بازبینی کنید.'
      : null,
    by_type: withTargets(company, person),
    products: presented(company, person, span.now.start),
    chart: chartOf(company, [person], 30),
  };
}

/**
 * Starts from tomorrow, so today is not a possible answer. If tomorrow and the day after are both
 * off, it returns the third day.
 */
function nextWorkingDay(today: string): string {
  let day = addDays(today, 1);
  while (!isWorkday(day)) day = addDays(day, 1);
  return day;
}

/** The events of each type that were held, and who came. */
function heldBy(company: Company, { id }: Person, from: string): RepPageData['events'] {
  const held = new Map<string, { type: string; name: string; n: number } & Record<Count, number>>();
  for (const record of company.records) {
    // Days are compared as text, and there is a lower bound but no upper one.
    if (record.rep_id !== id || !record.holding || record.body.day < from) continue;
    const type = typeOfRecord(company, record);
    const counts = countsOf(type, record);
    const row = held.get(type.code) ?? {
      type: type.code,
      name: type.name,
      n: 0,
      invited: 0,
      came: 0,
      stayed: 0,
    };
    row.n += 1;
    // A record without counts adds zeros here, yet it was already counted in n as an event held.
    for (const count of COUNTS) row[count] += counts?.[count] ?? 0;
    held.set(type.code, row);
  }
  return [...held.values()];
}

/**
 * The type Count is derived from this list, so a name added here must also get its starting zero
 * in heldBy, or the row there no longer fits its type.
 */
const COUNTS = ['invited', 'came', 'stayed'] as const;
type Count = (typeof COUNTS)[number];

/** This month's records, with what is expected of a rep of the line; also where there is none yet. */
function withTargets(company: Company, person: Person): RepPageData['by_type'] {
  const counted = countTypes(company, person, kpiSpan('month').now) ?? [];
  const { targets } = company.definitions;
  const targetOf = (type: string) => targets[type]?.[person.line?.name ?? ''];
  // Types that have a target for his line but no record yet join with n 0. A type with neither a
  // target nor a record stays out of the list.
  const missing = offeredTypes(company.definitions)
    .filter(({ code }) => targetOf(code) && !counted.some(({ type }) => type === code))
    .map(({ code, name }) => ({ type: code, name, n: 0 }));
  return [...counted, ...missing].map((row) => ({ ...row, target: targetOf(row.type) ?? null }));
}

/** How often each product was presented, against what the doctors' grades ask for. */
function presented(company: Company, person: Person, from: string): RepPageData['products'] {
  const { line } = person;
  const doctors = targetDoctors(company, person.id);
  // The first ten characters of checkin are its day, compared as text with the start of the span.
  const visits = company.visits.filter(
    (visit) => String(visit.rep_id) === person.id && isValid(visit) && visit.checkin.slice(0, 10) >= from,
  );
  return (line?.products ?? []).flatMap((product) => {
    // A product for which none of his target doctors has a grade is left out altogether.
    const graded = doctors.filter(({ grades }) => grades[product]);
    if (graded.length === 0) return [];
    const grade = (one: (typeof graded)[number]) => gradeText(one.grades[product]);
    // need adds up what each graded doctor asks for: grades worth 4, 2 and 2 visits give a need of
    // 8 from 3 doctors. done counts his valid visits that presented the product, whichever
    // customer they were made to.
    return [
      {
        product,
        done: visits.filter(({ products }) => products?.includes(product)).length,
        need: graded.reduce((sum, one) => sum + visitsByGrade(company, grade(one), line), 0),
        doctors: graded.length,
      },
    ];
  });
}
