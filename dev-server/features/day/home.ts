/*
 * Serves a rep's start page and sends the day's summary to the manager. The first call gathers
 * figures, today's plans, follow-ups, overdue customers and open tasks into one answer; the second
 * counts the day again with dayOf and notifies the manager. Both share the set of sent summaries:
 * the second adds to it and refuses a repeat, the first reads it to show whether the day has been
 * sent. Everything else is worked out anew at each request. The chosen period governs the main
 * figures, while the chart, the planning and the day keep their own spans.
 */
import { z } from 'zod';
import { addDays, daysBetween, fa, g2j, isoDay, partsOf } from '@/core/format';
import type { HomeChart, HomeDay, HomeEvent, HomePlanning, PlanTodo, RepHome } from '@/day/home/RepHome';
import { weekStarted } from '@/day/plans/weekStarted';
import { familyOfType } from '@/records/definitions/families';
import type { Company } from '../../company/company';
import { customerOf } from '../../company/customers/customers';
import { kpiSpan } from '../../company/figures/kpiPeriods';
import { repFigures } from '../../company/figures/repFigures';
import { notify } from '../../company/people/notifications';
import { isRep, type Person, type Viewer } from '../../company/people/people';
import { gradedKey, gradingList, openRound } from '../../company/periods/grading';
import { holidaysOf } from '../../company/plans/holidays';
import { storedPlan } from '../../company/plans/monthPlans';
import { NOUNS, spanAt, spanLabel } from '../../company/plans/planSpans';
import { isCounted, typeOfRecord } from '../../company/records/records';
import { newestFirst } from '../../company/visits/visits';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { followupOf } from '../customers/followups';
import { receivedScores, waitingFor } from '../evaluation/coaching';
import { pacedPeriod, spanFor } from '../organisation/figures';
import { eventOf } from '../records/event';
import { countAnalyses } from '../review/analyses';
import { entriesOf, headOf } from './entries';
import { overdueOf } from './overdue';
import { planningOf } from './planning';

/**
 * Any other period is refused when the query is read, before the handler runs.
 */
const query = z.strictObject({ period: z.enum(['30', 'month', 'last', 'quarter', 'plan']).default('30') });

/** So many days before it begins, a plan that wasn't sent is asked for. */
const AHEAD = 10;

/** The rep's day. */
export const home: Feature = ({ call, company }) => {
  /** Whose summary went to the manager, and of which day: "105 2026-11-02". */
  const sent = new Set<string>();
  // With the day in the key, yesterday's summary doesn't stop today's, and nothing needs resetting
  // at midnight. The set lives in memory, so a restart forgets what was sent.
  const sentKey = ({ id }: Person) => `${id} ${isoDay()}`;

  call('GET /rep/home', { query }, ({ query: { period }, ...viewer }): RepHome => {
    if (!isRep(viewer)) throw new Refusal(403, 'این بخش برای مدرپ‌هاست.');
    const { person } = viewer;
    const today = isoDay();
    // Narrows rows to the rep. They hold numeric rep ids while a person's id is text, so a plain
    // comparison would match nothing.
    const own = <Row extends { rep_id: number }>(rows: Row[]) =>
      rows.filter(({ rep_id }) => String(rep_id) === person.id);
    // Kept whole, because the answer shows the first 20 but gives the count of all.
    const overdue = overdueOf(company, person);
    // One span for the figures, the counts by type and the team's average, so that they can be
    // compared with each other.
    const span = spanFor(company, viewer, { period });
    const k = repFigures(company, person, span);
    const scores = receivedScores(company, person);
    const round = openRound(company, person);
    // Without an open round there is nothing to grade, and the list isn't built.
    const graded = round ? gradingList(company, person) : [];
    return {
      period: pacedPeriod(company, person, span, k),
      k,
      prev: repFigures(company, person, span, 'before'),
      target_warning:
        k.over_capacity && k.target_basis !== 'capacity'
          ? `${fa(k.over_capacity)} ویزیت بیش از ظرفیت ماهانه شما ثبت شده است؛ هدف با ظرفیت سنجیده نمی‌شود.`
          : null,
      by_type: countTypes(company, person, span.now),
      team_avg: teamAverage(company, person, span.now),
      chart: chartOf(company, person),
      day: { ...dayOf(company, person), sent: sent.has(sentKey(person)) },
      plan_todo: planTodo(company, person),
      analyses: countAnalyses(company, viewer),
      grading: round
        ? {
            title: round.title,
            end: round.end,
            graded: graded.filter((one) => round.graded.has(gradedKey(person.id, one))).length,
            targets: graded.length,
          }
        : null,
      doubles: waitingFor(company, viewer),
      planning: homePlanning(company, person),
      coaching: scores,
      today_plans: entriesOf(company, person.id, (day) => day === today),
      week_locked: weekStarted(today, today),
      holiday: holidaysOf(company, person).find(({ day }) => day === today)?.title ?? null,
      today_acts: eventsToday(company, viewer),
      fus: own(company.followups)
        .filter(({ done_at, due }) => !done_at && daysBetween(today, due) <= 7)
        .map((task) => {
          // Follow-ups reach a week ahead. Those past their due date stay in as well, until they
          // are done.
          const customer = customerOf(company, task);
          return {
            ...followupOf(company, task),
            customer: customer ? headOf(company, customer, person) : null,
          };
        }),
      plan: overdue.slice(0, 20),
      overdue: overdue.length,
      recent: newestFirst(own(company.visits))
        .slice(0, 8)
        .map((visit) => {
          // Up to eight visits, newest first. Where no customer is found, the visit is still
          // listed, without a head.
          const customer = customerOf(company, visit);
          const { id, ctype, cid, checkin, products, reaction, reactions } = visit;
          const { absent, review, late, trust, lat, off_time, valid, source, vtype } = visit;
          return {
            id,
            ctype,
            cid,
            checkin,
            products,
            reaction,
            reactions,
            absent,
            review,
            late,
            trust,
            lat,
            off_time,
            valid,
            source,
            vtype,
            customer: customer && headOf(company, customer, person),
          };
        }),
    };
  });

  call(
    'POST /rep/day-summary',
    { body: z.strictObject({ note: z.string().max(500) }) },
    ({ body, ...viewer }) => {
      if (!isRep(viewer)) throw new Refusal(403, 'این بخش برای مدرپ‌هاست.');
      const { person } = viewer;
      // Refused before anything is counted or sent, so a second press doesn't notify the manager
      // twice.
      if (sent.has(sentKey(person))) throw new Refusal(409, 'خلاصه امروز پیش‌تر برای مدیر ارسال شده است.');
      // The day is marked even for a rep without a manager, for whom no notification goes out.
      sent.add(sentKey(person));
      // The numbers are taken now and written into the title as text; visits made afterwards don't
      // change the message.
      const { planned, done, visits } = dayOf(company, person);
      if (person.managerId)
        notify(company, person.managerId, {
          title: `خلاصه روز ${person.name}: ${fa(done)} از ${fa(planned)} ویزیت برنامه، ${fa(visits)} ویزیت ثبت‌شده`,
          body: body.note,
          link: `/calendar?rep=${person.id}&d=${isoDay()}`,
        });
      return { message: 'خلاصه روز برای مدیر ارسال شد.' };
    },
  );
};

/**
 * ISO days, both ends included.
 */
type Days = { start: string; end: string };

/**
 * The check-in is cut to its day before comparing. With its time left on, a visit on the last day
 * would sort after the end date and be lost.
 */
const visitsIn = ({ visits }: Company, { id }: Person, { start, end }: Days) =>
  visits.filter(
    ({ rep_id, checkin }) =>
      String(rep_id) === id && checkin.slice(0, 10) >= start && checkin.slice(0, 10) <= end,
  );

/** Types whose records are counted by themselves. */
export function countTypes(company: Company, person: Person, { start, end }: Days): RepHome['by_type'] {
  // Keyed by the type's code, so types that share a name stay apart. Types without a record in the
  // span don't appear, and rows keep the order in which their type first turned up.
  const counts = new Map<string, { type: string; name: string; n: number }>();
  for (const record of company.records) {
    // Records that don't count and untyped ones are passed over before their type is looked up.
    if (record.rep_id !== person.id || !isCounted(record) || record.untyped) continue;
    if (record.body.day < start || record.body.day > end) continue;
    const { code, name } = typeOfRecord(company, record);
    // The first record of a type starts a row at 0, and the next line makes it 1.
    const row = counts.get(code) ?? { type: code, name, n: 0 };
    counts.set(code, { ...row, n: row.n + 1 });
  }
  return [...counts.values()];
}

/**
 * The average of the active reps under the same manager, including this one if active. Reps
 * without visits pull it down: 10, 7 and 0 visits give 17 / 3, rounded to 6.
 */
function teamAverage(company: Company, person: Person, days: Days): number {
  const team = company.people.filter(
    ({ role, active, managerId }) => role === 'rep' && active && managerId === person.managerId,
  );
  const all = team.map((one) => visitsIn(company, one, days).length);
  // With nobody in the team the divisor is 1, and the average is 0.
  return Math.round(all.reduce((sum, one) => sum + one, 0) / (team.length || 1));
}

function chartOf(company: Company, person: Person): HomeChart {
  const end = isoDay();
  // Thirty days, oldest first: at 0 lies 29 days back and at 29 is today. Labels and both series
  // run over this list, so their positions agree.
  const days = Array.from({ length: 30 }, (_, at) => addDays(end, at - 29));
  // Narrowed to the rep and the 30 days once, since count goes through the visits twice for each
  // day.
  const visits = visitsIn(company, person, { start: days[0] ?? end, end });
  // Whatever isn't a doctor falls into the second series, so the two together make up all visits
  // of the day.
  const count = (day: string, isDoctor: boolean) =>
    visits.filter(({ checkin, ctype }) => checkin.startsWith(day) && (ctype === 'doctor') === isDoctor)
      .length;
  const two = (value: number) => String(value).padStart(2, '0');
  return {
    labels: days.map((day) => {
      // The year is dropped and both parts are padded: month 8, day 3 becomes 08/03.
      const [, month, date] = g2j(...partsOf(day));
      return `${two(month)}/${two(date)}`;
    }),
    docs: days.map((day) => count(day, true)),
    phs: days.map((day) => count(day, false)),
  };
}

/**
 * Used by the page and by the summary, so both show the same numbers.
 */
function dayOf(company: Company, person: Person): HomeDay {
  const today = isoDay();
  // Just plans can pass here, as entries from records have other kinds. The visits figure below
  // counts all check-ins of today, planned or not: with 5 planned and 3 of them done, it may still
  // be 4.
  const visits = entriesOf(company, person.id, (day) => day === today).filter(
    ({ kind, state }) => (kind === 'visit' || kind === 'double') && state !== 'cancelled',
  );
  return {
    planned: visits.length,
    done: visits.filter(({ state }) => state === 'done').length,
    visits: visitsIn(company, person, { start: today, end: today }).length,
    open: visits
      .filter(({ state }) => state !== 'done')
      .map(({ id, time, label }) => ({ id, time: time ?? '', label })),
  };
}

/** A plan that came back, or one that should be sent soon. */
function planTodo(company: Company, person: Person): PlanTodo | null {
  const today = isoDay();
  const now = spanAt(person, today);
  // The span after this one is found from the day after its last day, whatever its length.
  const next = spanAt(person, addDays(now.last, 1));
  const plans = [now, next].map((span) => ({ span, plan: storedPlan(company, person, span) }));
  // A rejected plan goes before a missing one, even if it is the one for the next span.
  const found =
    plans.find(({ plan }) => plan?.status === 'rejected') ??
    plans.find(
      ({ span, plan }) =>
        (plan?.status ?? 'draft') === 'draft' && daysBetween(today, span.first) <= AHEAD && !!person.line,
    );
  if (!found) return null;
  // No stored plan may stand behind what was found, hence the fallbacks to draft and to no note.
  // Months are not called late and carry no cycle.
  const { span, plan } = found;
  return {
    status: plan?.status ?? 'draft',
    name: span.name,
    note: plan?.note ?? null,
    late: span.kind !== 'month' && span.first <= today,
    day: span.first,
    cycle:
      span.kind === 'month' ? null : { label: spanLabel(span), first: span.first, noun: NOUNS[span.kind] },
  };
}

function homePlanning(company: Company, person: Person): HomePlanning | null {
  // Without planning for this rep the whole block is null, and the month's figures aren't
  // computed.
  const planning = planningOf(company, person);
  if (!planning) return null;
  // The month's own figures, whichever period was chosen for the page, since the plan is measured
  // against a monthly target.
  const { target, target_done, target_basis, target_basis_fa, target_other } = repFigures(
    company,
    person,
    kpiSpan('month'),
  );
  return {
    ...planning,
    month: {
      basis: target_basis,
      basis_fa: target_basis_fa,
      value: target,
      done: target_done,
      other: target_other,
    },
  };
}

/**
 * Activities of today that weren't cancelled. Calendar records are left out here, because they
 * already stand among today's plans.
 */
const eventsToday = (company: Company, viewer: Viewer): HomeEvent[] =>
  company.records
    .filter(
      (record) =>
        record.rep_id === viewer.person.id &&
        record.body.day === isoDay() &&
        !record.cancelled_at &&
        familyOfType(typeOfRecord(company, record)) === 'activity',
    )
    .map((record) => {
      // eventOf gives more than the page needs, so a few fields are kept and the status is reduced
      // to done or not.
      const { id, time, title, kind, of, status } = eventOf(company, record, viewer);
      return { id, time, title, kind, of, done: status === 'done' };
    });
