import { z } from 'zod';
import { fa, GRADE_ORDER, isoDay, localStampSeconds } from '@/core/format';
import { weekStarted } from '@/day/plans/weekStarted';
import type { Company } from '../../company/company';
import { isRuled, keepRuled } from '../../company/decisions/ruled';
import { notify } from '../../company/people/notifications';
import { isRep, type Person, teamOf, type Viewer } from '../../company/people/people';
import { addMonthPlan, type StoredMonthPlan, storedPlan } from '../../company/plans/monthPlans';
import { type PlanSpan, spanBy, spanLabel } from '../../company/plans/planSpans';
import { addPlan, approve, type Plan, removePlans } from '../../company/plans/plans';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { DECIDED, type Decide } from '../review/deciding';
import { hoursOn } from './entries';
import { checksOf, isLate, needsIn, plannedIn, summaryOf, workDaysIn } from './month';
import { whose } from './whose';

/** Where a rule approves a plan that passes all checks. */
const RULE_REGION = 'مرکز';

const month = z.string().regex(/^\d{4}-\d\d(-[hw]\d)?$/);

/** A rep's month: filled in one step, and sent. */
export const months: Feature = ({ call, company, undoable }) => {
  /** The asked part of the calendar, as long as it can be planned. */
  function openSpan(rep: Person, key: string): PlanSpan {
    const span = spanBy(rep, key);
    if (!span) throw new Refusal(404, 'این برنامه پیدا نشد.');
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
      const status = storedPlan(company, rep, span)?.status ?? 'draft';
      if (status !== 'draft' && status !== 'rejected')
        throw new Refusal(409, 'این برنامه فرستاده شده است و دیگر خودکار پر نمی‌شود.');
      const added = fill(company, viewer, rep, span, body.per_day);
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
    if (summary.visits === 0) throw new Refusal(422, 'برنامه هنوز ویزیتی ندارد.');
    const plan = known ?? addMonthPlan(company.monthPlans, rep, span.key);
    const wasApproved = plan.status === 'approved';
    const hasRule = isRuled(company, rep, 'month');
    const passes = (hasRule || rep.region === RULE_REGION) && checksOf(summary)?.every(({ ok }) => ok);
    Object.assign(plan, {
      status: passes ? 'approved' : 'submitted',
      late: wasApproved ? plan.late : isLate(span),
      note: null,
      decided_by: null,
      decided_at: passes ? localStampSeconds(Date.now()) : null,
      submitted_at: localStampSeconds(Date.now()),
    });
    if (passes) {
      if (hasRule) keepRuled(company, rep, 'month', plan.id, `/plan?d=${span.first}&rep=${rep.id}`);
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
  const before = plannedIn(company, rep, span).map((plan) => [plan, plan.baseline] as const);
  for (const [plan] of before) approve(plan);
  return () => {
    for (const [plan, baseline] of before) plan.baseline = baseline;
  };
}

/** A manager approves a sent plan, or returns it with a note. */
export const decideMonth: Decide = (company, viewer, { id, ok, note }) => {
  const plan = company.monthPlans.find((one) => one.id === id);
  const rep = teamOf(company, viewer, 'approvals').find((one) => one.id === plan?.rep_id);
  const span = plan && rep && spanBy(rep, plan.month);
  if (!span) throw new Refusal(404, 'این برنامه پیدا نشد.');
  if (plan.status !== 'submitted') throw new Refusal(409, DECIDED);
  const before: StoredMonthPlan = { ...plan };
  Object.assign(plan, {
    status: ok ? 'approved' : 'rejected',
    note: note.trim() || null,
    decided_at: localStampSeconds(Date.now()),
    decided_by: viewer.person.id,
  });
  const forget = ok ? keepAsApproved(company, rep, span) : undefined;
  notify(company, rep.id, {
    title: `برنامه ${spanLabel(span)} ${ok ? 'تأیید شد' : 'برای اصلاح برگشت'}`,
    body: note,
    link: `/plan?d=${span.first}&as=rep`,
  });
  return {
    message: ok ? 'برنامه تأیید شد.' : 'برنامه برای اصلاح برگشت.',
    takeBack: () => {
      Object.assign(plan, before);
      forget?.();
    },
  };
};

/** Gives the visits that target doctors still lack to the next days, each day in one city. The last day is for what comes up. */
function fill(company: Company, viewer: Viewer, rep: Person, span: PlanSpan, most: number): Plan[] {
  const today = isoDay();
  const planned = plannedIn(company, rep, span);
  const onLeave = new Set(planned.flatMap(({ kind, date, time }) => (kind === 'leave' && !time ? date : [])));
  const days = workDaysIn(company, rep, span).days.filter((day) => day > today && !onLeave.has(day));
  const lacks = needsIn(company, rep, span)
    .map(({ doctor, grade, need, planned }) => ({ doctor, grade, left: need - planned, last: '' }))
    .filter(({ left }) => left > 0)
    .sort((one, two) => GRADE_ORDER.indexOf(one.grade) - GRADE_ORDER.indexOf(two.grade));
  const added: Plan[] = [];
  for (const day of days.slice(0, -1)) {
    const has = planned.filter(({ date, cid }) => date === day && cid !== null);
    const open = lacks.filter(
      ({ doctor, left }) =>
        left > 0 &&
        (doctor.schedule.length === 0 || hoursOn(doctor, day)) &&
        !has.some(({ ctype, cid }) => ctype === 'doctor' && cid === doctor.id),
    );
    const inCity = (city: string) => open.filter(({ doctor }) => doctor.city === city);
    const cities = [...new Set(open.map(({ doctor }) => doctor.city))];
    const [city = ''] = cities.sort((one, two) => inCity(two).length - inCity(one).length);
    // whoever was visited longest ago comes first
    const chosen = inCity(city).sort((one, two) => one.last.localeCompare(two.last));
    for (const lack of chosen.slice(0, Math.max(0, most - has.length))) {
      lack.left -= 1;
      lack.last = day;
      added.push(
        addPlan(company.plans, {
          ...{ rep_id: Number(rep.id), date: day, ctype: 'doctor', cid: lack.doctor.id, isAuto: true },
          made_by: viewer.person.id,
          lock_change: weekStarted(day, today) ? 1 : null,
        }),
      );
    }
  }
  return added;
}
