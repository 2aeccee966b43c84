/*
 * Lets admins list, create, rename, merge and switch product lines, and see how they are staffed.
 * Staffing is never stored on a line: who holds it and who sells it is worked out from the people
 * on each call, by comparing line objects. The small lookups at the end serve both the lists here
 * and the screen of a single line. Changes are checked in full before anything is written, so a
 * refusal leaves the company as it was.
 */
import { z } from 'zod';
import { fa } from '@/core/format';
import type { LineNames, LinesData, OrgData } from '@/organisation/lines/LinesData';
import { tight } from '@/services/customers/search/folding';
import type { Company } from '../../company/company';
import { gradeText } from '../../company/customers/customers';
import { type Line, leads, type Person } from '../../company/people/people';
import { mergeLines, renameLine } from '../../company/people/renameLine';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { judgeAdmin } from './accounts';

const names = z.strictObject({
  name: z.string().trim().min(1).max(80),
  unit: z.string().max(40),
}) satisfies z.ZodType<LineNames>;

/** Which lines there are, for admins. */
export const lines: Feature = ({ call, company }) => {
  call('GET /admin/lines', {}, (viewer): LinesData => {
    judgeAdmin(viewer);
    // Only active lines with at least one rep count for the warning; one without products that
    // nobody sells is left out.
    const empty = company.lines.filter(
      (line) => line.active && line.products.length === 0 && sellersOf(company, line).length > 0,
    );
    return {
      lines: company.lines.map((line) => ({
        id: line.id,
        name: line.name,
        unit: line.unit,
        reps: sellersOf(company, line).length,
        rules: rulesOf(company, line),
        products: line.products.length,
        guessed: guessedFor(company, line).length,
      })),
      units: [...new Set(company.lines.flatMap(({ unit }) => unit ?? []))],
      similar: alike(company.lines),
      products_warning:
        empty.length > 0
          ? `برای ${fa(empty.length)} لاین محصولی تعیین نشده است؛ گرید پزشکان آن‌ها از روی حدس سنجیده می‌شود.`
          : '',
    };
  });

  call('GET /admin/org', {}, (viewer): OrgData => {
    judgeAdmin(viewer);
    const managers = company.people.filter(({ role }) => role === 'manager');
    const reps = company.people.filter(({ role, active }) => role === 'rep' && active);
    // Active lines that no manager holds. Those whose reps answer to different managers are also
    // named in `split`.
    const unled = company.lines.filter((line) => line.active && holdersOf(company, line).length === 0);
    // A set, so that each manager counts once: reps under m1, m1 and m2 give a size of 2, and an
    // unled line is then split. A missing managerId counts as one more value.
    const bossesOf = (line: Line) =>
      new Set(reps.filter((one) => one.line === line).map(({ managerId }) => managerId));
    return {
      managers: managers.map((one) => ({
        id: one.id,
        name: one.name,
        username: one.username,
        active: one.active,
        lines: one.leads.map(({ id, name }) => ({ id, name })),
        reps: reps.filter((rep) => leads(one, rep)).length,
        direct: reps.filter(({ managerId }) => managerId === one.id).length,
        field_work: one.fieldWork,
        field_line: one.line?.name ?? null,
      })),
      lines: company.lines.map((line) => ({
        id: line.id,
        name: line.name,
        unit: line.unit,
        active: line.active,
        t_visits: line.t_visits,
        managers: holdersOf(company, line).map(({ id, name }) => ({ id, name })),
      })),
      split: unled.filter((line) => bossesOf(line).size > 1).map(({ name }) => name),
      no_manager: unled.map(({ name }) => name),
    };
  });

  call('POST /admin/lines', { body: names }, ({ body, ...viewer }) => {
    judgeAdmin(viewer);
    judgeName(company, body.name);
    company.lines.push({
      id: Math.max(0, ...company.lines.map(({ id }) => id)) + 1,
      name: body.name,
      unit: body.unit || null,
      active: true,
      products: [],
      t_visits: null,
      visits: null,
      visitsLocked: false,
    });
    return { message: `لاین «${body.name}» ساخته شد.` };
  });

  call('PUT /admin/lines/:id', { body: names }, ({ params, body, ...viewer }) => {
    judgeAdmin(viewer);
    const line = findLine(company, params.id);
    // The line itself is passed along, so that saving it under its present name, to change only
    // the unit, isn't refused.
    judgeName(company, body.name, line);
    // Must come before the assignment below, which overwrites the old name that renameLine is
    // given.
    renameLine(company, line.name, body.name);
    Object.assign(line, { name: body.name, unit: body.unit || null });
    return { message: `لاین «${body.name}» ذخیره شد.` };
  });

  const into = z.strictObject({ into: z.number().int() });
  call('POST /admin/lines/:id/merge', { body: into }, ({ params, body, ...viewer }) => {
    judgeAdmin(viewer);
    const source = findLine(company, params.id);
    // findLine compares ids as text, as they come from the path, so the number from the body is
    // converted.
    const target = findLine(company, String(body.into));
    // Both lookups return the company's own objects, so comparing them is enough to tell that the
    // ids are the same.
    if (source === target) throw new Refusal(422, 'لاین در خودش ادغام نمی‌شود.');
    mergeLines(company, source, target);
    return { message: `«${source.name}» در «${target.name}» ادغام شد.` };
  });

  const active = z.strictObject({ active: z.boolean() });
  call('POST /admin/lines/:id/active', { body: active }, ({ params, body, ...viewer }) => {
    judgeAdmin(viewer);
    const line = findLine(company, params.id);
    // Only the flag changes; the line keeps its products, its reps and its managers.
    line.active = body.active;
    return { message: `لاین «${line.name}» ${body.active ? 'فعال' : 'غیرفعال'} شد.` };
  });
};

/**
 * Returns the object from the company's list, not a copy, and callers rely on that to change it.
 * An unknown id ends the call with 404.
 */
export function findLine({ lines: all }: Company, id: string): Line {
  const line = all.find((one) => String(one.id) === id);
  if (!line) throw new Refusal(404, 'این لاین دیگر وجود ندارد.');
  return line;
}

function judgeName({ lines: all }: Company, name: string, of?: Line) {
  // Inactive lines keep their names taken as well. The comparison is exact; names that are merely
  // alike pass and turn up under `similar`.
  if (all.some((one) => one !== of && one.name === name))
    throw new Refusal(422, `لاین دیگری «${name}» نام دارد.`);
}

export const holdersOf = ({ people }: Company, line: Line): Person[] =>
  people.filter(({ role, leads: held }) => role === 'manager' && held.includes(line));

/**
 * Inactive reps are included, unlike in the figures of the organisation screen, which start from
 * active ones.
 */
export const sellersOf = ({ people }: Company, line: Line): Person[] =>
  people.filter((one) => one.role === 'rep' && one.line === line);

export const rulesOf = ({ autoRules }: Company, { id }: Line): number =>
  autoRules.filter(({ scope, scope_id }) => scope === 'line' && scope_id === String(id)).length;

/** Products that a line's reps have graded, though they belong to no line. */
export function guessedFor(company: Company, line: Line): string[] {
  // Products of all lines, inactive ones too, so a product of another line is never called a
  // guess.
  const taken = new Set(company.lines.flatMap(({ products }) => products));
  const reps = new Set(sellersOf(company, line).map(({ id }) => id));
  // One rep of the line is enough, so grades of a doctor shared with another line count here too.
  const doctors = company.customers.filter((one) => one.reps.some((id) => reps.has(id)));
  const graded = doctors.flatMap(({ grades }) =>
    Object.keys(grades).filter((product) => gradeText(grades[product])),
  );
  return [...new Set(graded)].filter((product) => !taken.has(product));
}

/** Names that differ by blanks and letter case alone. */
function alike(all: readonly Line[]): string[][] {
  // Each name yields its whole group, so a group of two comes up twice. The filter keeps it only
  // at its first member: A, a, B give [A, a], [A, a] and [B], of which the first remains.
  const like = (name: string) => all.filter((one) => tight(one.name) === tight(name)).map((one) => one.name);
  return all
    .map(({ name }) => like(name))
    .filter((group, at) => group.length > 1 && group[0] === all[at]?.name);
}
