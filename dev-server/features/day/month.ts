/*
 * Measures a rep's plan for a span, which is a whole month or a shorter cycle, against the visits
 * that the target doctors need. monthOf puts together the block for the calendar, and summaryOf
 * does the counting in it from plannedIn, needsIn and workDaysIn. The summary then feeds checksOf,
 * whose results decide in months.ts whether a plan can be approved without a manager. Days are ISO
 * text everywhere, so comparing them as strings compares them by date.
 */
import { addDays, daysBetween, fa, GRADE_ORDER, isoDay, isWorkday, pct } from '@/core/format';
import type { MonthBlock, MonthSummary, PlanChanges, RankCoverage } from '@/day/CalendarData';
import type { Company } from '../../company/company';
import { type Customer, targetDoctors, titleOf } from '../../company/customers/customers';
import { capacityOf, type Person } from '../../company/people/people';
import { gradeFor, needOf } from '../../company/periods/gradeRules';
import { periodsOf } from '../../company/periods/periods';
import { holidaysOf } from '../../company/plans/holidays';
import { storedPlan } from '../../company/plans/monthPlans';
import { NOUNS, type PlanSpan, spanAt, spanLabel, spansOf } from '../../company/plans/planSpans';
import type { Plan } from '../../company/plans/plans';
import { isInvalid } from '../../company/visits/visits';
import { planState } from './entries';
import { planningOf } from './planning';

/**
 * Both ends belong to the span. The day must be a bare date: with a time behind it, a moment on
 * the last day would compare as later than the span.
 */
const isIn = ({ first, last }: PlanSpan, day: string) => day >= first && day <= last;

const isVisit = ({ kind }: Plan) => kind === 'visit' || kind === 'double';

const total = (numbers: number[]) => numbers.reduce((sum, one) => sum + one, 0);

/** A rep's plan of a month or cycle, with how well it covers what the doctors need. */
export function monthOf(company: Company, rep: Person, shown: string): MonthBlock {
  const today = isoDay();
  const span = spanAt(rep, shown);
  const spans = spansOf(rep, shown);
  const plan = storedPlan(company, rep, span);
  // Without a stored plan the rep simply has a draft. The rep and the month are taken out so that
  // they don't travel along in the answer's plan.
  const { rep_id: _, month: __, decided_by = null, ...rest } = plan ?? { status: 'draft' };
  // A plan approved by the rule has decided_at but no decided_by, and an undecided one has
  // neither. The time is therefore what tells 'auto' from null.
  const isDecided = !!plan?.decided_at;
  const decider = company.people.find(({ id }) => id === decided_by);
  const isCycle = span.kind !== 'month';
  return {
    key: span.key,
    name: span.name,
    open: span.last >= today,
    plan: { ...rest, decided_by: isDecided ? (decided_by ?? 'auto') : null },
    summary: summaryOf(company, rep, span),
    cycle: isCycle
      ? { title: `برنامه ${spanLabel(span)}`, noun: NOUNS[span.kind], first: span.first, last: span.last }
      : null,
    cycles: isCycle
      ? spans.map((one) => ({
          key: one.key,
          kind: one.kind,
          label: spanLabel(one),
          status: storedPlan(company, rep, one)?.status ?? 'draft',
          first: one.first,
          current: one.key === span.key,
        }))
      : null,
    period: planningOf(company, rep),
    dev: plan?.status === 'approved' ? changesIn(company, rep, span) : null,
    late_if_sent: isLate(span),
    self_decided: decided_by === rep.id,
    decider: decider ? { name: decider.name } : null,
  };
}

/** A cycle is sent before it begins; a whole month may be sent while it runs. */
export const isLate = ({ kind, first }: PlanSpan) => kind !== 'month' && first <= isoDay();

/**
 * Person ids are strings while plans hold numbers, hence the String(). Leave and other kinds are
 * included, so callers filter by kind themselves.
 */
export const plannedIn = ({ plans }: Company, { id }: Person, span: PlanSpan): Plan[] =>
  plans.filter((plan) => String(plan.rep_id) === id && isIn(span, plan.date) && plan.state !== 'cancelled');

/** What was changed since the approval. */
function changesIn({ plans }: Company, { id }: Person, span: PlanSpan): PlanChanges {
  // A plan moved out of the span still belongs to its changes, because its baseline lies inside.
  // Looking at the current date alone would lose it from the moved count.
  const own = plans.filter(
    ({ rep_id, date, baseline }) =>
      String(rep_id) === id && (isIn(span, date) || (!!baseline && isIn(span, baseline.date))),
  );
  // The counts overlap: a plan that got both another date and another kind since its baseline adds
  // one to moved and one to kind_changed.
  const count = (is: (plan: Plan) => unknown) => own.filter(is).length;
  return {
    added: count(({ baseline, state }) => !baseline && state !== 'cancelled'),
    moved: count(({ baseline, date }) => baseline && baseline.date !== date),
    dropped: count(({ state }) => state === 'cancelled'),
    missed: count((plan) => planState(plan) === 'missed'),
    kind_changed: count(({ baseline, kind }) => baseline && baseline.kind !== kind),
    after_lock: count(({ lock_change }) => lock_change !== null),
  };
}

/**
 * One target doctor's share of the span. The need covers the whole span, not a month, and planned
 * never exceeds it.
 */
export interface DoctorNeed {
  doctor: Customer;
  grade: string;
  need: number;
  /** Planned or made, up to what is needed. */
  planned: number;
}

/**
 * A month counts as 1 whatever its length. Other spans are measured in 30 days with both ends
 * included: from the 1st to the 15th is 14 + 1 days, so 0.5.
 */
const monthsIn = ({ kind, first, last }: PlanSpan) =>
  kind === 'month' ? 1 : (daysBetween(first, last) + 1) / 30;

/** The visits that each target doctor should get in the span, and those that are made or planned. */
export function needsIn(company: Company, rep: Person, span: PlanSpan): DoctorNeed[] {
  const months = monthsIn(span);
  const today = isoDay();
  // Visits and plans go into one tally per doctor, and the limit to what is needed comes only at
  // the end.
  const times = new Map<number | null, number>();
  const add = (cid: number | null) => times.set(cid, (times.get(cid) ?? 0) + 1);
  // The past counts by visits really made, if they are valid. A check-in carries a time, so it is
  // cut to its date before the comparison with the span.
  for (const visit of company.visits) {
    const { ctype, cid, rep_id, checkin } = visit;
    if (
      ctype === 'doctor' &&
      String(rep_id) === rep.id &&
      !isInvalid(visit) &&
      isIn(span, checkin.slice(0, 10))
    )
      add(cid);
  }
  // From today on, plans count while they are still 'planned'. An earlier plan that nobody carried
  // out adds nothing.
  for (const plan of plannedIn(company, rep, span))
    if (plan.ctype === 'doctor' && plan.state === 'planned' && plan.date >= today) add(plan.cid);
  return targetDoctors(company, rep.id).map((doctor) => {
    const grade = gradeFor(company, doctor, rep.line);
    const need = needOf(company, doctor, rep.line, { months });
    // Capped per doctor, so that extra visits to one can't hide the lack of another. With needs of
    // 2 and 2 and visits of 4 and 0, the total is 2 of 4, not 4 of 4.
    return { doctor, grade, need, planned: Math.min(need, times.get(doctor.id) ?? 0) };
  });
}

/** The working days of a span, without the rep's holidays. */
export function workDaysIn(company: Company, rep: Person, { first, last }: PlanSpan) {
  const free = new Set(holidaysOf(company, rep).map(({ day }) => day));
  // The difference between the ends is one less than the number of days, hence the + 1.
  const days = Array.from({ length: daysBetween(first, last) + 1 }, (_, at) => addDays(first, at));
  const working = days.filter(isWorkday);
  const open = working.filter((day) => !free.has(day));
  // Only holidays that fall on a working day are counted. Of 22 working days with two holidays
  // among them and a third on a day off, 20 stay open and 2 are reported.
  return { days: open, holidays: working.length - open.length };
}

/** What the need is measured against, in all the ways that the server has of saying so. */
function basisOf(
  company: Company,
  rep: Person,
  span: PlanSpan,
  needs: DoctorNeed[],
): Pick<MonthSummary, 'basis' | 'basis_fa'> {
  // Without target doctors there is no need to add up, so a rep with a line is measured by
  // capacity. summaryOf switches its whole calculation on this answer.
  if (needs.length === 0)
    return rep.line ? { basis: 'capacity', basis_fa: 'ظرفیت ماهانه' } : { basis: null, basis_fa: null };
  // Any overlap is enough: the first period found that shares at least one day with the span is
  // taken.
  const period = periodsOf(company, rep).find(({ start, end }) => start <= span.last && end >= span.first);
  // reps without a period keep the answer of before there were any
  if (!period) return {};
  const selection = company.selections.find((one) => one.period_id === period.id && one.rep_id === rep.id);
  if (selection?.status === 'approved') return { basis: 'period', basis_fa: 'انتخاب تأییدشده دوره' };
  return selection
    ? { basis: 'mixed', basis_fa: 'انتخاب دوره و فهرست هدف فعلی' }
    : { basis: 'targets', basis_fa: 'فهرست هدف فعلی' };
}

export function summaryOf(company: Company, rep: Person, span: PlanSpan): MonthSummary {
  const plans = plannedIn(company, rep, span);
  const visits = plans.filter(isVisit);
  const needs = needsIn(company, rep, span);
  const work = workDaysIn(company, rep, span);
  const busy = new Set(visits.map(({ date }) => date));
  // Days with visits outside the open working days don't count here, though they do count in busy
  // and so in per_day.
  const days_planned = work.days.filter((day) => busy.has(day)).length;
  const basis = basisOf(company, rep, span, needs);
  const isCapacity = basis.basis === 'capacity';
  const need = isCapacity
    ? Math.round(capacityOf(company, rep) * monthsIn(span))
    : total(needs.map((one) => one.need));
  // Measured by capacity, every planned visit counts and nothing is capped, so the coverage can
  // rise above 1.
  const planned = isCapacity ? visits.length : total(needs.map((one) => one.planned));
  const by_rank: Record<string, RankCoverage> = {};
  // Walking the grades in their fixed order gives the rows that order. Grades without target
  // doctors get no row.
  for (const grade of [...GRADE_ORDER, '']) {
    const own = needs.filter((one) => one.grade === grade);
    if (own.length > 0)
      by_rank[grade || '-'] = {
        targets: own.length,
        need: total(own.map((one) => one.need)),
        planned: total(own.map((one) => one.planned)),
        full: own.filter((one) => one.planned >= one.need).length,
      };
  }
  // Without any need the coverage is 1, which avoids a division by zero and lets the 0.85 check
  // pass. per_day keeps one decimal: 25 visits on 4 days give 62.5, rounded to 63, so 6.3. Leave
  // counts distinct days, and only leave without a time, which is for the whole day.
  return {
    coverage: need > 0 ? planned / need : 1,
    visits: visits.length,
    days_planned,
    work_days: work.days.length,
    holidays: work.holidays,
    per_day: busy.size > 0 ? Math.round((10 * visits.length) / busy.size) / 10 : 0,
    leave: new Set(plans.flatMap(({ kind, date, time }) => (kind === 'leave' && !time ? date : []))).size,
    need,
    planned,
    targets: needs.length,
    ...basis,
    missing: needs
      .filter((one) => one.planned === 0 && ['KOL', 'A+', 'A'].includes(one.grade))
      .map(({ doctor, grade }) => ({ id: doctor.id, name: titleOf(doctor), badge: grade, rank: grade })),
    by_rank,
    by_product: (rep.line?.products ?? []).flatMap((product) => {
      // A doctor graded for several products appears under each of them, so these rows can add up
      // to more than the total need.
      const own = needs.filter(({ doctor }) => doctor.grades[product]);
      const sum = (of: 'need' | 'planned') => total(own.map((one) => one[of]));
      return own.length > 0
        ? [{ product, planned: sum('planned'), need: sum('need'), doctors: own.length }]
        : [];
    }),
  };
}

/** What the rule looks at before it approves a plan by itself. */
export const checksOf = ({ coverage, days_planned, work_days }: MonthSummary): MonthSummary['checks'] => [
  { name: 'پوشش هدف', ok: coverage >= 0.85, detail: pct(coverage) },
  {
    name: 'روز‌های کاری',
    ok: days_planned >= 0.9 * work_days,
    detail: `${fa(days_planned)} از ${fa(work_days)}`,
  },
];
