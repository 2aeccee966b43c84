/*
 * Answers a calendar request with what a rep's day, week and month need. The handler settles whose
 * calendar and which day, today by default, and calendarOf puts the answer together from the
 * company's plans, records, visits and follow-ups. The month's days, the rep's activity records,
 * the day's entries and the proposals are worked out once and handed to the helpers, so that
 * statistics, lists and gaps rest on the same data. Dates are ISO text, which is why they can be
 * compared and sorted as strings.
 */
import { z } from 'zod';
import { addDays, fa, isoDay, weekStart } from '@/core/format';
import type { CalendarData, DayStats, JoinedEntry } from '@/day/CalendarData';
import { weekStarted } from '@/day/plans/weekStarted';
import { familyOfType } from '@/records/definitions/families';
import type { Company } from '../../company/company';
import { customerOf, titleOf } from '../../company/customers/customers';
import { isRep, type Person, teamOf, type Viewer } from '../../company/people/people';
import { holidaysOf } from '../../company/plans/holidays';
import { monthDays, monthKey, monthName } from '../../company/plans/planSpans';
import { type StoredRecord, typeOfRecord } from '../../company/records/records';
import type { Feature } from '../../ground/feature';
import { followupOf } from '../customers/followups';
import { eventOf } from '../records/event';
import { day } from '../records/payload';
import { adherence } from './adherence';
import { monthCells } from './cells';
import { entriesOf, headOf, isOrdered, planState } from './entries';
import { monthOf } from './month';
import { gapsIn, proposalsFor } from './proposals';
import { whose } from './whose';

/** So many days ahead an item may be moved to, and anywhere in its month. */
const AHEAD = 21;

/** A rep's day, with its week and its month. */
export const calendar: Feature = ({ call, company }) => {
  call(
    'GET /calendar',
    { query: z.strictObject({ d: day.optional(), rep: z.string().optional() }) },
    ({ query, ...viewer }): CalendarData => {
      // All that follows is built for the rep that comes back here; the viewer goes along for the
      // list of reps and the look of the activities.
      const rep = whose(company, viewer, query.rep);
      return calendarOf(company, viewer, rep, query.d ?? isoDay());
    },
  );
};

function calendarOf(company: Company, viewer: Viewer, rep: Person, shown: string): CalendarData {
  const today = isoDay();
  const days = monthDays(shown);
  // A week can reach into a neighbouring month, so week_locked is worked out for the month and the
  // week together.
  const week = Array.from({ length: 7 }, (_, at) => addDays(weekStart(shown), at));
  const ahead = Array.from({ length: AHEAD }, (_, at) => addDays(today, at));
  // The next 21 days, counting today, overlap the rest of the shown month, and the Set drops the
  // doubles. If today is the 3rd of a shown month of 30 days, days 3 to 23 and 3 to 30 merge into
  // 28 dates.
  const moveDays = [...new Set([...ahead, ...days.filter((one) => one >= today)])].sort();
  // Keyed by day: where two holidays fall on one day, the later one in the list gives the title.
  const holidays = Object.fromEntries(holidaysOf(company, rep).map((one) => [one.day, one.title]));
  const inMonth = new Set(days);
  const isActivity = (record: StoredRecord) => familyOfType(typeOfRecord(company, record)) === 'activity';
  const acts = company.records.filter((one) => one.rep_id === rep.id && isActivity(one));
  // Today can still be edited. A day that is over gets no proposals, so both the suggestions and
  // the gaps start from an empty list.
  const canEdit = shown >= today;
  const plans = entriesOf(company, rep.id, (one) => one === shown);
  const proposals = canEdit ? proposalsFor(company, rep, shown) : [];

  return {
    rep: { id: Number(rep.id), name: rep.name },
    reps: isRep(viewer) ? [] : teamOf(company, viewer).map(({ id, name, area }) => ({ id, name, area })),
    day: shown,
    title: `${monthName(monthKey(shown))} ${fa(monthKey(shown).slice(0, 4))}`,
    week,
    cells: monthCells(shown),
    stats: statsOf(company, rep, days, acts),
    holidays: Object.fromEntries(Object.entries(holidays).filter(([one]) => inMonth.has(one))),
    holiday: holidays[shown] ?? null,
    prev: addDays(days[0] ?? shown, -1),
    next: addDays(days.at(-1) ?? shown, 1),
    locked: weekStarted(shown, today),
    week_locked: Object.fromEntries([...days, ...week].map((one) => [one, weekStarted(one, today)])),
    can_edit: canEdit,
    move_days: moveDays,
    ordered: isOrdered(company, rep.id, shown),
    plans,
    joined: joinedBy(company, rep, shown),
    extra: extraOf(company, rep, shown),
    acts: acts
      .filter(({ body }) => body.day === shown)
      .sort((one, two) => (one.body.time ?? '').localeCompare(two.body.time ?? ''))
      .map((record) => eventOf(company, record, viewer)),
    fus: company.followups
      .filter(({ rep_id, due, done_at }) => String(rep_id) === rep.id && due === shown && !done_at)
      .map((task) => followupOf(company, task)),
    sugg: proposals.slice(0, 12).map(({ id, title, badge, rank, specialty_fa, gap, hours }) => ({
      id,
      title,
      badge,
      rank,
      specialty_fa,
      gap,
      hours,
    })),
    gaps: gapsIn(plans, proposals),
    adh: adherence(company, rep),
    month: monthOf(company, rep, shown),
  };
}

/**
 * Counts per day of the month. A day on which nothing happened gets no key, so readers must expect
 * it to be absent.
 */
function statsOf(company: Company, rep: Person, days: string[], acts: StoredRecord[]) {
  const stats: Record<string, DayStats> = {};
  const wanted = new Set(days);
  // Drops days outside the month, so callers can pass whole company lists, and starts both the day
  // and its counter at first use.
  const count = (day: string, what: 'planned' | 'done' | 'missed' | 'visits' | 'joined' | 'acts') => {
    if (!wanted.has(day)) return;
    stats[day] ??= {};
    stats[day][what] = (stats[day][what] ?? 0) + 1;
  };
  for (const { date, state, kind } of entriesOf(company, rep.id, (one) => wanted.has(one))) {
    if (state === 'cancelled') continue;
    // Leave is a flag on the day and not a number. The spread keeps what earlier entries have
    // already counted there.
    if (kind === 'leave') stats[date] = { ...stats[date], leave: true };
    else count(date, state);
    // Visits and doubles are counted a second time whatever their state: one visit done and one
    // office item still planned give done 1, planned 1 and plan_visits 1.
    if (kind === 'visit' || kind === 'double')
      stats[date] = { ...stats[date], plan_visits: (stats[date]?.plan_visits ?? 0) + 1 };
  }
  for (const { rep_id, checkin } of company.visits)
    if (String(rep_id) === rep.id) count(checkin.slice(0, 10), 'visits');
  // These plans belong to other reps, so entriesOf didn't bring them; this rep is found in them as
  // the companion.
  for (const plan of company.plans)
    if (String(plan.companion_id) === rep.id && plan.state !== 'cancelled') count(plan.date, 'joined');
  for (const { body, cancelled_at } of acts) if (!cancelled_at) count(body.day, 'acts');
  return stats;
}

/**
 * Plans of others that this rep goes along to. Cancelled ones stay in the list and show their
 * state, while statsOf leaves them out of its count.
 */
const joinedBy = (company: Company, rep: Person, shown: string): JoinedEntry[] =>
  company.plans
    .filter(({ companion_id, date }) => String(companion_id) === rep.id && date === shown)
    .map((plan) => {
      const customer = customerOf(company, plan);
      // The customer's rank depends on a rep's line, so the head is made for the host, whose plan
      // it is.
      const host = company.people.find(({ id }) => id === String(plan.rep_id));
      return {
        id: plan.id,
        time: plan.time,
        state: planState(plan),
        kind: plan.kind,
        host: host && { id: Number(host.id), name: host.name },
        customer: customer && headOf(company, customer, host),
        note: plan.note,
        visit_id: plan.visit_id,
      };
    });

/** Visits that nobody had planned. */
function extraOf({ visits, plans, customers }: Company, rep: Person, shown: string): CalendarData['extra'] {
  // Gathers the visit ids from the plans of all reps, so a visit that is tied to anybody's plan
  // doesn't count as extra.
  const planned = new Set(plans.map(({ visit_id }) => visit_id));
  return visits
    .filter(({ rep_id, checkin }) => String(rep_id) === rep.id && checkin.startsWith(shown))
    .filter(({ id }) => !planned.has(id))
    .map((visit) => {
      const { id, checkin, products, reaction, reactions } = visit;
      const customer = customerOf({ customers }, visit);
      return {
        id,
        checkin,
        products,
        reaction,
        reactions,
        customer: customer && { title: titleOf(customer) },
      };
    });
}
