/*
 * Gives managers a week's calendar of their active reps and lets them remind those who have
 * nothing planned. Both calls pick the reps through repsOf, which turns reps away, and find the
 * ones without a plan through withoutPlan, so the list shown and the people reminded follow the
 * same rule. weekOf builds the row of one rep from stored plans and visits. The workdays ahead are
 * counted from today, whichever week is shown.
 */
import { z } from 'zod';
import { addDays, fa, isoDay, isWorkday, jdate, weekStart } from '@/core/format';
import type { TeamCalendar, TeamDay, TeamWeek } from '@/day/team/TeamCalendar';
import type { Company } from '../../company/company';
import { notify } from '../../company/people/notifications';
import { isRep, type Person, teamOf, type Viewer } from '../../company/people/people';
import { holidaysOf } from '../../company/plans/holidays';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { day } from '../records/payload';
import { adherence } from './adherence';
import { planState } from './entries';

/** The plans of a manager's reps, a week at a time. */
export const team: Feature = ({ call, company }) => {
  const repsOf = (viewer: Viewer) => {
    if (isRep(viewer)) throw new Refusal(403, 'این بخش برای مدیران است.');
    return teamOf(company, viewer).filter(({ active }) => active);
  };
  // A rep who has that day off isn't counted as lacking a plan, and so gets no reminder.
  const withoutPlan = (reps: Person[], date: string) =>
    reps.filter((rep) => !isFree(company, rep, date) && !hasPlan(company, rep, date));

  call(
    'GET /admin/calendar',
    { query: z.strictObject({ w: day.optional() }) },
    ({ query: { w = isoDay() }, ...viewer }): TeamCalendar => {
      const reps = repsOf(viewer);
      const first = weekStart(w);
      const days = Array.from({ length: 7 }, (_, at) => addDays(first, at));
      const work = workDays();
      const all = reps.map((rep) => adherence(company, rep));
      const sum = (of: 'done' | 'missed' | 'unplanned') => all.reduce((total, one) => total + one[of], 0);
      const [done, missed] = [sum('done'), sum('missed')];
      // The team's rate comes from the summed counts, not from the average of the reps' rates: 8
      // done and 2 missed give 0.8. With neither, the divisor becomes 1 and the rate 0, not NaN.
      return {
        team: { rate: done / (done + missed || 1), done, missed, unplanned: sum('unplanned') },
        work,
        no_plan: withoutPlan(reps, work[0] ?? w).map(({ id, name }) => ({ rep: { id: Number(id), name } })),
        days,
        prev: addDays(first, -1),
        next: addDays(first, 7),
        rows: reps.map((rep, at) => weekOf(company, rep, days, work, all[at]?.rate ?? 0)),
      };
    },
  );

  call('POST /admin/calendar/remind', {}, (viewer) => {
    // The reminder is about the first workday after today, the same day that no_plan is worked out
    // for above.
    const [date = isoDay()] = workDays();
    const reps = withoutPlan(repsOf(viewer), date);
    if (reps.length === 0) throw new Refusal(409, 'اکنون همه مدرپ‌ها برنامه دارند.');
    for (const { id } of reps)
      notify(company, id, {
        title: `برای ${jdate(date, true)} برنامه ندارید`,
        body: `یادآوری از ${viewer.person.name}`,
        link: `/calendar?d=${date}&as=rep`,
      });
    return { message: `یادآوری برای ${fa(reps.length)} مدرپ فرستاده شد.` };
  });
};

/** The next five, from tomorrow on. */
function workDays(): string[] {
  // Only eight days are searched, so if fewer than five of them are workdays, the list is shorter.
  // Today is never in it.
  const days = Array.from({ length: 8 }, (_, at) => addDays(isoDay(), at + 1));
  return days.filter(isWorkday).slice(0, 5);
}

const isFree = (company: Company, rep: Person, date: string) =>
  holidaysOf(company, rep).some((one) => one.day === date);

/**
 * A cancelled plan doesn't count, so a day with nothing else is still without a plan.
 */
const hasPlan = ({ plans }: Company, { id }: Person, date: string) =>
  plans.some((plan) => String(plan.rep_id) === id && plan.date === date && plan.state !== 'cancelled');

function weekOf(company: Company, rep: Person, days: string[], work: string[], rate: number): TeamWeek {
  const { id, name, area } = rep;
  const cells = new Map<string, TeamDay>();
  // Cells come into being on first use, so a day without plans or visits stays missing and is sent
  // as null.
  const count = (date: string, what: 'planned' | 'done' | 'missed' | 'visits') => {
    const cell = cells.get(date) ?? { planned: 0, done: 0, missed: 0, visits: 0, leave: false };
    // A cell made by a leave holds no counts yet, so a missing one starts from 0.
    cells.set(date, { ...cell, [what]: (cell[what] ?? 0) + 1 });
  };
  for (const plan of company.plans) {
    if (String(plan.rep_id) !== id || !days.includes(plan.date)) continue;
    const state = planState(plan);
    // Only leave without a time marks the day, and the counts already in the cell are kept. Leave
    // for some hours neither marks the day nor adds to a count.
    if (plan.kind === 'leave' && !plan.time && state !== 'cancelled')
      cells.set(plan.date, { ...cells.get(plan.date), leave: true });
    else if (state !== 'cancelled' && (plan.kind === 'visit' || plan.kind === 'double'))
      count(plan.date, state);
  }
  // Visits are counted by the day of their check-in, apart from plans: a visit nobody planned
  // raises visits but not done.
  for (const { rep_id, checkin } of company.visits)
    if (String(rep_id) === id && days.includes(checkin.slice(0, 10))) count(checkin.slice(0, 10), 'visits');
  return {
    rep: { id: Number(id), name, area },
    cells: days.map((date) => cells.get(date) ?? null),
    off: days.map((date) => isFree(company, rep, date)),
    adh: { rate },
    ahead: work.filter((date) => hasPlan(company, rep, date)).length,
  };
}
