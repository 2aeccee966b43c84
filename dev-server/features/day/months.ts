/*
 * Takes a rep's plan through its life: it is filled automatically, sent by the rep, and then
 * approved or returned. Filling is open to a draft or a rejected plan and adds visits for what
 * needsIn finds lacking. Sending runs checksOf over the summary and either approves at once or
 * leaves the plan 'submitted' for decideMonth. Both ways of approving go through keepAsApproved,
 * which sets the baselines that later changes are counted against.
 */
import { z } from 'zod';
import { daysBetween, fa, isoDay, localStampSeconds } from '@/core/format';
import { weekStarted } from '@/day/plans/weekStarted';
import type { Company } from '../../company/company';
import { isRuled, keepRuled } from '../../company/decisions/ruled';
import { notify } from '../../company/people/notifications';
import { isRep, type Person, teamOf, type Viewer } from '../../company/people/people';
import { gradePlace } from '../../company/periods/gradeRules';
import { addMonthPlan, type StoredMonthPlan, storedPlan } from '../../company/plans/monthPlans';
import { type PlanSpan, spanBy, spanLabel } from '../../company/plans/planSpans';
import { addPlan, approve, type Plan, removePlans } from '../../company/plans/plans';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { DECIDED, type Decide } from '../review/deciding';
import { hoursOn } from './entries';
import { checksOf, isLate, needsIn, plannedIn, summaryOf, workDaysIn } from './month';
import { whose } from './whose';

/**
 * Accepts a month such as 2024-05, or a part of one such as 2024-05-h1 or 2024-05-w3. This checks
 * only the shape; openSpan finds out whether the rep has such a span.
 */
const month = z.string().regex(/^\d{4}-\d\d(-[hw]\d)?$/);

/** A rep's month: filled in one step, and sent. */
export const months: Feature = ({ call, company, undoable }) => {
  /** The asked part of the calendar, as long as it can be planned. */
  function openSpan(rep: Person, key: string): PlanSpan {
    const span = spanBy(rep, key);
    if (!span) throw new Refusal(404, 'این برنامه پیدا نشد.');
    // A span that ends today is still open.
    if (span.last < isoDay()) throw new Refusal(409, 'زمان این برنامه گذشته است.');
    return span;
  }

  call(
    'POST /plans/month/auto',
    {
      body: z.strictObject({
        month,
        per_day: z.number().int().positive(),
        rep: z.string().min(1).optional(),
      }),
    },
    ({ body, ...viewer }) => {
      const rep = whose(company, viewer, body.rep);
      const span = openSpan(rep, body.month);
      // A plan that was never stored counts as a draft, so the first filling needs no record.
      const status = storedPlan(company, rep, span)?.status ?? 'draft';
      if (status !== 'draft' && status !== 'rejected')
        throw new Refusal(409, 'این برنامه فرستاده شده است و دیگر خودکار پر نمی‌شود.');
      // The plans are already added when this returns. The undo removes exactly this list, so
      // visits planned by hand stay.
      const added = fill(company, viewer, rep, span, body.per_day);
      // Nothing was added in this case, so refusing leaves nothing to clean up.
      if (added.length === 0) throw new Refusal(409, 'ویزیتی برای افزودن نمانده است.');
      if (!isRep(viewer))
        notify(company, rep.id, {
          title: `برنامه ${spanLabel(span)} شما خودکار پر شد`,
          body: viewer.person.name,
          link: `/plan?d=${span.first}&as=rep`,
        });
      return {
        message: `${fa(added.length)} ویزیت به برنامه ${spanLabel(span)} اضافه شد.`,
        undo: undoable('ویزیت‌های خودکار برداشته شد.', () => removePlans(company.plans, added)),
      };
    },
  );

  call('POST /plans/month/submit', { body: z.strictObject({ month }) }, ({ body, ...viewer }) => {
    if (!isRep(viewer)) throw new Refusal(403, 'برنامه را خود مدرپ می‌فرستد.');
    const rep = viewer.person;
    const span = openSpan(rep, body.month);
    const summary = summaryOf(company, rep, span);
    const known = storedPlan(company, rep, span);
    if (known?.status === 'submitted') throw new Refusal(409, 'این برنامه پیش‌تر فرستاده شده است.');
    // Refused before addMonthPlan runs, so an empty plan leaves no stored record behind.
    if (summary.visits === 0) throw new Refusal(422, 'برنامه هنوز ویزیتی ندارد.');
    const plan = known ?? addMonthPlan(company.monthPlans, rep, span.key);
    // Read before the assignment below overwrites the status. An approved plan may be sent again
    // after changes, and it then keeps its first late mark instead of being judged by today.
    const wasApproved = plan.status === 'approved';
    // Both are needed: the rule must be on for this rep, and every check must hold. Otherwise the
    // plan waits for a manager.
    const passes = isRuled(company, rep, 'month') && checksOf(summary)?.every(({ ok }) => ok);
    // Any earlier decision and note are wiped. An automatic approval sets decided_at but leaves
    // decided_by null, which monthOf shows as 'auto'.
    Object.assign(plan, {
      status: passes ? 'approved' : 'submitted',
      late: wasApproved ? plan.late : isLate(span),
      note: null,
      decided_by: null,
      decided_at: passes ? localStampSeconds(Date.now()) : null,
      submitted_at: localStampSeconds(Date.now()),
    });
    if (passes) {
      keepRuled(company, rep, 'month', plan.id, `/plan?d=${span.first}&rep=${rep.id}`);
      // The function that would restore the baselines is dropped, as sending offers no undo.
      keepAsApproved(company, rep, span);
      return { message: `برنامه ${spanLabel(span)} خودکار تأیید شد.` };
    }
    if (rep.managerId)
      notify(company, rep.managerId, {
        title: `برنامه ${spanLabel(span)} ${rep.name} منتظر تأیید است`,
        link: `/plan?d=${span.first}&rep=${rep.id}`,
      });
    return { message: `برنامه ${spanLabel(span)} برای تأیید فرستاده شد.` };
  });
};

/** From now on every change counts as one; the answer forgets that again. */
function keepAsApproved(company: Company, rep: Person, span: PlanSpan): () => void {
  // The old baselines are noted before approve runs on any plan, so that the returned function can
  // put them back. Cancelled plans aren't in this list and keep the baseline they had.
  const before = plannedIn(company, rep, span).map((plan) => [plan, plan.baseline] as const);
  for (const [plan] of before) approve(plan);
  return () => {
    for (const [plan, baseline] of before) plan.baseline = baseline;
  };
}

/** A manager approves a sent plan, or returns it with a note. */
export const decideMonth: Decide = (company, viewer, { id, ok, note }) => {
  const plan = company.monthPlans.find((one) => one.id === id);
  // Looked up only among the people whose approvals the viewer handles. A plan of someone else
  // thus ends in the same 404 as one that doesn't exist.
  const rep = teamOf(company, viewer, 'approvals').find((one) => one.id === plan?.rep_id);
  const span = plan && rep && spanBy(rep, plan.month);
  if (!span) throw new Refusal(404, 'این برنامه پیدا نشد.');
  if (plan.status !== 'submitted') throw new Refusal(409, DECIDED);
  // A copy, because the record itself is changed in place below and takeBack needs its former
  // values.
  const before: StoredMonthPlan = { ...plan };
  Object.assign(plan, {
    status: ok ? 'approved' : 'rejected',
    note: note.trim() || null,
    decided_at: localStampSeconds(Date.now()),
    decided_by: viewer.person.id,
  });
  // Only an approval sets baselines, so a returned plan has none to restore.
  const forget = ok ? keepAsApproved(company, rep, span) : undefined;
  notify(company, rep.id, {
    title: `برنامه ${spanLabel(span)} ${ok ? 'تأیید شد' : 'برای اصلاح برگشت'}`,
    body: note,
    link: `/plan?d=${span.first}&as=rep`,
  });
  return {
    message: ok ? 'برنامه تأیید شد.' : 'برنامه برای اصلاح برگشت.',
    // Both halves must be undone together: the record's status, and the baselines from which
    // changes are counted.
    takeBack: () => {
      Object.assign(plan, before);
      forget?.();
    },
  };
};

/**
 * Gives the visits that target doctors still lack to the next days, each day in one city, and to each doctor with some
 * time between them. The last day is for what comes up.
 */
function fill(company: Company, viewer: Viewer, rep: Person, span: PlanSpan, most: number): Plan[] {
  const today = isoDay();
  const planned = plannedIn(company, rep, span);
  // Leave for some hours has a time and doesn't block the day.
  const onLeave = new Set(planned.flatMap(({ kind, date, time }) => (kind === 'leave' && !time ? date : [])));
  const work = workDaysIn(company, rep, span).days;
  // Today is left out even if it is a working day.
  const days = work.filter((day) => day > today && !onLeave.has(day));
  const length = daysBetween(span.first, span.last) + 1;
  const seen = daysByDoctor(company, rep);
  const needs = needsIn(company, rep, span);
  // Spacing comes from the full need, not from what is left: 4 visits in 30 days are 7 days apart,
  // less 2, so 5. The minimum of 1 keeps a doctor from getting two visits on one day. A need of 0
  // leaves nothing lacking and is filtered out.
  const lacks = needs
    .map(({ doctor, grade, need, planned }) => ({
      doctor,
      grade,
      left: need - planned,
      days: seen.get(doctor.id) ?? [],
      // days off move a visit by a day or two
      apart: Math.max(1, Math.floor(length / need) - 2),
    }))
    .filter(({ left }) => left > 0)
    .sort((one, two) => gradePlace(one.grade) - gradePlace(two.grade));
  const added: Plan[] = [];
  const fillDay = (day: string, room: number) => {
    // A doctor without a schedule can be visited on any day. The distance is taken in both
    // directions, since a later visit may already be planned.
    const open = lacks.filter(
      ({ doctor, left, apart, days }) =>
        left > 0 &&
        (doctor.schedule.length === 0 || hoursOn(doctor, day)) &&
        days.every((one) => Math.abs(daysBetween(one, day)) >= apart),
    );
    const inCity = (city: string) => open.filter(({ doctor }) => doctor.city === city);
    const cities = [...new Set(open.map(({ doctor }) => doctor.city))];
    // If a doctor on the list already has this day, the day stays in that doctor's city. This also
    // holds the second pass to the city that the first one chose; otherwise the city with the most
    // open doctors wins.
    const begun = lacks.find(({ days }) => days.includes(day))?.doctor.city;
    const city = begun ?? cities.sort((one, two) => inCity(two).length - inCity(one).length)[0] ?? '';
    // whoever was visited longest ago comes first
    const last = ({ days }: (typeof lacks)[number]) =>
      days.reduce((latest, one) => (one < day && one > latest ? one : latest), '');
    // Sorting is stable, so doctors last seen on the same day keep the order by grade from lacks.
    const chosen = inCity(city).sort((one, two) => last(one).localeCompare(last(two)));
    // The room is negative when the day already holds more than the limit. Without the Math.max,
    // slice would count from the end: -1 would take all but the last doctor.
    for (const lack of chosen.slice(0, Math.max(0, room))) {
      // Updated at once, because the following days and the second pass read the same entries to
      // see what is left and how far apart visits are.
      lack.left -= 1;
      lack.days.push(day);
      added.push(
        addPlan(company.plans, {
          rep_id: Number(rep.id),
          date: day,
          ctype: 'doctor',
          cid: lack.doctor.id,
          isAuto: true,
          made_by: viewer.person.id,
          lock_change: weekStarted(day, today) ? 1 : null,
        }),
      );
    }
  };
  // Counts every plan with a customer, including those made by hand, so the limit is for the whole
  // day and not just for added visits.
  const onDay = (day: string) =>
    [...planned, ...added].filter(({ date, cid }) => date === day && cid !== null).length;
  // With a total need of 90 and 22 working days this is 4.09, so 5. If most is 8, the first pass
  // fills days up to 5 and the second up to 8. Without working days the quotient is of no use, but
  // then there are no days to fill either.
  const pace = Math.ceil(needs.reduce((sum, { need }) => sum + need, 0) / work.length);
  // first evenly, then whatever found no room so far
  for (const upTo of [Math.min(pace, most), most])
    for (const day of days.slice(0, -1)) fillDay(day, upTo - onDay(day));
  return added;
}

/** On which days the rep was with each doctor, or will be. */
function daysByDoctor({ visits, plans }: Company, { id }: Person): Map<number | null, string[]> {
  // Not limited to the span, so the spacing also holds towards visits just before or after it.
  const days = new Map<number | null, string[]>();
  const add = (one: { rep_id: number; ctype: string | null; cid: number | null }, day: string) => {
    if (String(one.rep_id) === id && one.ctype === 'doctor')
      days.set(one.cid, [...(days.get(one.cid) ?? []), day]);
  };
  for (const visit of visits) add(visit, visit.checkin.slice(0, 10));
  // Earlier plans are left out, as the past is covered by the visits themselves.
  for (const plan of plans) if (plan.state === 'planned' && plan.date >= isoDay()) add(plan, plan.date);
  return days;
}
