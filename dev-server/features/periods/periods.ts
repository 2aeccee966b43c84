/*
 * Lets managers and admins open periods, change and delete them and follow how their reps' choices
 * go. Who may touch a period rests on openableLines together with byAdmin, and the same rule feeds
 * both the refusals and the can_edit flags of the list. Opening a period stores it and then
 * notifies the reps it covers and their managers. Selections belong to a period through period_id,
 * so deleting one has to clear them as well.
 */
import { z } from 'zod';
import { addDays, fa, isoDay, jdate } from '@/core/format';
import { defaultVisits } from '@/periods/list/defaultVisits';
import type { PeriodCheck, PeriodRepRow, PeriodRow, PeriodsAdminData } from '@/periods/list/PeriodsAdmin';
import { GRADES } from '@/periods/model/grades';
import type { PeriodBody } from '@/periods/model/Period';
import type { Company } from '../../company/company';
import { notify } from '../../company/people/notifications';
import { isRep, leads, linesOf, type Person, teamOf, type Viewer } from '../../company/people/people';
import { repsOf, type StoredPeriod, selectionOf } from '../../company/periods/periods';
import { figuresOf } from '../../company/periods/selectionFigures';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { periodOf } from './told';

/**
 * Days stay ISO text, which sorts like the calendar; the comparisons further down rely on that.
 */
const day = z.iso.date();
const count = z.number().int().min(0);

/**
 * A grade left out of visits is refused, as the later calculation needs a number for each. The
 * schema has neither id nor by, and since it is strict, a body cannot carry them in.
 */
export const periodBody = z.strictObject({
  title: z.string().trim().min(1).max(80),
  start: day,
  end: day,
  select_end: day,
  line: z.string(),
  min_doctors: count,
  max_doctors: count,
  visits: z
    .record(z.string(), count.max(60))
    .refine((visits) => GRADES.every((grade) => grade in visits), 'a number for every grade'),
  approval: z.literal(true),
}) satisfies z.ZodType<PeriodBody>;

/** The lines for which somebody opens periods: of a manager, those that nobody else leads. */
export function openableLines(company: Company, viewer: Viewer): string[] {
  if (isRep(viewer)) return [];
  // Anybody else who leads the line counts, whatever his role and whether he is active or not.
  const isShared = (name: string) =>
    company.people.some((one) => one !== viewer.person && one.leads.some((line) => line.name === name));
  return linesOf(company, viewer)
    .filter(({ active, name }) => active && (viewer.person.role === 'admin' || !isShared(name)))
    .map(({ name }) => name);
}

/**
 * If the person is no longer found, the period does not count as an admin's.
 */
export const byAdmin = ({ people }: Company, { by }: { by: string }) =>
  people.find(({ id }) => id === by)?.role === 'admin';

/**
 * A manager needs both: the period was not opened by an admin, and its line is one he could open
 * himself.
 */
const mayEdit = (company: Company, viewer: Viewer, period: StoredPeriod) =>
  viewer.person.role === 'admin' ||
  (!byAdmin(company, period) && openableLines(company, viewer).includes(period.line));

/** The planning unit and managers open periods and follow them. */
export const periods: Feature = ({ call, company }) => {
  call('GET /admin/periods', {}, (viewer): PeriodsAdminData => {
    onlyManagers(viewer);
    const lines = openableLines(company, viewer);
    // The draft counts from today: it starts on day 14, the choice of doctors closes on day 21 and
    // the period ends on day 105.
    const start = addDays(isoDay(), 14);
    const end = addDays(start, 91);
    const { per_month, scale } = company.gradeRules;
    const { role, leads } = viewer.person;
    // Lines with visit numbers of their own. These are laid over the general ones, so a grade the
    // line does not mention keeps the company's number.
    const own = company.lines.filter(({ visits }) => visits);
    // A period without a line is shown to every manager. The filter makes a new list, so sorting
    // it by the latest start leaves company.periods in its order.
    return {
      periods: company.periods
        .filter(({ line }) => !line || role === 'admin' || leads.some(({ name }) => name === line))
        .sort((one, two) => two.start.localeCompare(one.start))
        .map((period) => periodRow(company, viewer, period)),
      can_edit: lines.length > 0,
      grades: ['KOL', ...scale, ''],
      draft: {
        title: '',
        start,
        end,
        select_end: addDays(start, 7),
        line: '',
        min_doctors: 0,
        max_doctors: 0,
        visits: defaultVisits({ start, end }, per_month),
      },
      lines,
      every_line: role === 'admin',
      per_month,
      per_month_by_line: Object.fromEntries(
        own.map(({ name, visits }) => [name, { ...per_month, ...visits }]),
      ),
    };
  });

  // The id from the path is text, hence the conversion. An unknown period and one that may not be
  // changed get different answers.
  const find = (viewer: Viewer, id: string) => {
    const period = company.periods.find((one) => String(one.id) === id);
    if (!period) throw new Refusal(404, 'این دوره پیدا نشد.');
    if (!mayEdit(company, viewer, period)) throw new Refusal(403, 'این دوره را واحد برنامه‌ریزی تغییر می‌دهد.');
    return period;
  };
  // With a line, it must be one the viewer can open; a period without a line is left to an admin.
  const mayOpen = (viewer: Viewer, { line }: PeriodBody) => {
    onlyManagers(viewer);
    if (line ? !openableLines(company, viewer).includes(line) : viewer.person.role !== 'admin')
      throw new Refusal(422, line ? `دوره لاین ${line} را شما باز نمی‌کنید.` : 'لاین دوره را انتخاب کنید.');
  };

  // A trial run that stores nothing: it returns the warnings and how many reps the period would
  // reach.
  call('POST /admin/periods/check', { body: periodBody }, ({ body, ...viewer }): PeriodCheck => {
    onlyManagers(viewer);
    return { warnings: warningsOf(company, body), covered: repsOf(company, body).length };
  });

  call('POST /admin/periods', { body: periodBody }, ({ body, ...viewer }) => {
    mayOpen(viewer, body);
    // One above the highest id: 3 and 7 give 8. The 0 makes the first period of an empty list
    // number 1.
    const id = Math.max(0, ...company.periods.map((one) => one.id)) + 1;
    company.periods.push({ ...body, id, by: viewer.person.id });
    const reps = repsOf(company, body);
    const title = `دوره «${body.title}» باز شد`;
    for (const rep of reps)
      notify(company, rep.id, {
        title,
        body: 'پزشکان این دوره را انتخاب کنید.',
        link: `/period?pid=${id}&as=rep`,
      });
    for (const manager of company.people) {
      // The manager himself is left out, so that he is not counted in his own team.
      const team = reps.filter((rep) => rep !== manager && leads(manager, rep));
      // Whoever opened the period needs no message about it, and a manager with none of the
      // covered reps gets none either.
      if (manager.role !== 'manager' || !manager.active || manager === viewer.person || !team.length)
        continue;
      notify(company, manager.id, {
        title,
        body: `انتخاب پزشکان برای ${fa(team.length)} مدرپ شما تا ${jdate(body.select_end, true)} باز است.`,
        link: '/admin/periods',
      });
    }
    return { message: `دوره «${body.title}» باز شد.` };
  });

  call('PUT /admin/periods/:id', { body: periodBody }, ({ params, body, ...viewer }) => {
    // find judges the period as it is stored, mayOpen the line it is to get. Both are needed, or a
    // period could be moved to a line the viewer has no right to.
    const period = find(viewer, params.id);
    mayOpen(viewer, body);
    Object.assign(period, body);
    return { message: 'تغییرات دوره ذخیره شد.' };
  });

  call('DELETE /admin/periods/:id', {}, ({ params, ...viewer }) => {
    const period = find(viewer, params.id);
    const isIt = ({ period_id }: { period_id: number }) => period_id === period.id;
    // Drafts do not stand in the way and go with the period; one selection in any other status
    // blocks the deletion.
    if (company.selections.some((one) => isIt(one) && one.status !== 'draft'))
      throw new Refusal(409, 'در این دوره انتخابی ارسال یا تأیید شده است و حذف نمی‌شود.');
    company.periods = company.periods.filter((one) => one !== period);
    company.selections = company.selections.filter((one) => !isIt(one));
    return { message: `دوره «${period.title}» حذف شد.` };
  });
};

export function onlyManagers(viewer: Viewer) {
  if (isRep(viewer)) throw new Refusal(403, 'این صفحه برای مدیران است.');
}

function periodRow(company: Company, viewer: Viewer, period: StoredPeriod): PeriodRow {
  const team = teamOf(company, viewer);
  // Reps outside the viewer's team are dropped here, so the totals and counts below concern his
  // own people.
  const reps = repsOf(company, period)
    .filter((rep) => team.includes(rep))
    .map((rep) => repRow(company, period, rep));
  // Only selections in force enter need and done, whereas counts covers the selections of all
  // listed reps by status.
  const approved = reps.filter(({ in_force }) => in_force);
  const sum = (numbers: number[]) => numbers.reduce((total, one) => total + one, 0);
  const counts: Record<string, number> = {};
  for (const { status } of reps) counts[status] = (counts[status] ?? 0) + 1;
  // The last day for choosing still counts as open.
  return {
    period: periodOf(period),
    reps,
    need: sum(approved.map(({ need }) => need)),
    done: sum(approved.map(({ done }) => done)),
    counts,
    open: isoDay() <= period.select_end,
    can_edit: mayEdit(company, viewer, period),
    by_admin: byAdmin(company, period),
  };
}

function repRow(company: Company, period: StoredPeriod, rep: Person): PeriodRepRow {
  const selection = selectionOf(company, period, rep);
  // The progress figures come from figuresOf, so the list does no arithmetic of its own for a rep.
  const { need, done, full, rate, expected, in_force } = figuresOf(company, period, rep, selection).progress;
  return {
    rep: { id: Number(rep.id), name: rep.name, area: rep.area },
    doctors: selection.doctors.length,
    submitted_at: selection.submitted_at,
    status: selection.status,
    need,
    done,
    full,
    rate,
    expected,
    in_force,
  };
}

/**
 * These are hints and refuse nothing; an empty list means there is nothing to point out.
 */
function warningsOf(company: Company, body: PeriodBody): string[] {
  const warnings: string[] = [];
  if (body.select_end < isoDay())
    warnings.push('مهلت انتخاب پزشکان گذشته است؛ همه انتخاب‌ها با تأخیر ثبت می‌شوند.');
  const graded = ['KOL', ...company.gradeRules.scale];
  // Compares each grade with the next one down. With 4 visits for KOL, 2 for the next grade and 3
  // for the one after, the middle one is reported, since 2 < 3. The search stops at the first such
  // grade, a missing number counts as 0, and the last grade has nothing to be compared with.
  const worse = graded.find((grade, at) => {
    const next = graded[at + 1];
    return next && (body.visits[grade] ?? 0) < (body.visits[next] ?? 0);
  });
  if (worse) warnings.push(`گرید ${worse} ویزیت کمتری از گرید پایین‌تر خود دارد.`);
  if (!repsOf(company, body).length) warnings.push('هیچ مدرپی در این دوره نیست.');
  return warnings;
}
