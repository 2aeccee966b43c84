/*
 * Lists the reps of a viewer, defines new ones and sets new passwords. Each call settles the
 * viewer's right first and then judges the input, so people are touched last. The choices offered
 * to the page and the lookup of a chosen line both build on linesOf, so what is offered and what
 * is accepted agree; the calls for a single rep use them too.
 */
import { z } from 'zod';
import type { NewRep, RepsData } from '@/organisation/reps/RepsData';
import type { Company } from '../../company/company';
import { linesOf, type Viewer } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { addPerson, findRep, judgeManager, judgeUsername, passwordFrom, signOut } from './accounts';
import { kpiQuery, spanFor, teamRows } from './figures';

/**
 * The name is trimmed before its length is checked, so one letter among spaces is refused.
 * Username and password have no limits here; judgeUsername and passwordFrom look at them in the
 * call.
 */
export const newRep = z.strictObject({
  name: z.string().trim().min(2),
  username: z.string(),
  password: z.string(),
  region: z.string(),
  area: z.string(),
  manager_id: z.string(),
  line: z.string(),
}) satisfies z.ZodType<NewRep>;

export const password = z.strictObject({ password: z.string() });

/** The reps beside each other, and new ones. */
export const reps: Feature = ({ call, company }) => {
  call('GET /admin/reps', { query: kpiQuery }, ({ query, ...viewer }): RepsData => {
    judgeManager(viewer);
    const span = spanFor(company, viewer, query);
    return { period: span.period, rows: teamRows(company, viewer, span), ...choicesFor(company, viewer) };
  });

  call('POST /admin/reps', { body: newRep }, ({ body, ...viewer }) => {
    judgeManager(viewer);
    judgeUsername(company, body.username);
    const line = body.line ? lineNamed(company, viewer, body.line) : null;
    const isAdmin = viewer.person.role === 'admin';
    // A manager's new rep goes to himself whatever manager_id says; the body's choice counts for
    // an admin alone. An id that belongs to no one with the role of manager ends in the refusal
    // below.
    const manager = company.people.find(
      ({ id, role }) => role === 'manager' && id === (isAdmin ? body.manager_id : viewer.person.id),
    );
    if (!manager) throw new Refusal(422, 'مدیر مدرپ را انتخاب کنید.');
    // Gives both the password to store and a text, told, that is appended to the answer's message.
    const made = passwordFrom(body.password, 'رمز عبور');
    const { name } = addPerson(company, {
      name: body.name,
      username: body.username,
      password: made.password,
      role: 'rep',
      line,
      area: body.area || null,
      region: body.region || null,
      managerId: manager.id,
    });
    return { message: `مدرپ «${name}» تعریف شد.${made.told}` };
  });

  call('POST /admin/reps/:id/password', { body: password }, ({ params, body, ...viewer }) => {
    const person = findRep(company, viewer, params.id);
    // findRep can also return somebody who is not a rep, so the role is tested separately.
    if (person.role !== 'rep') throw new Refusal(403, 'رمز مدیران را ادمین بازنشانی می‌کند.');
    const made = passwordFrom(body.password, 'رمز تازه');
    person.password = made.password;
    signOut(company, person);
    return { message: `رمز ${person.name} عوض شد.${made.told}` };
  });
};

/** What a rep can be given. */
export const choicesFor = (company: Company, viewer: Viewer) => ({
  managers: company.people
    .filter(({ role, active }) => role === 'manager' && active)
    .map(({ id, name }) => ({ id, name, company: null })),
  lines: linesOf(company, viewer).flatMap(({ name, active }) => (active ? [name] : [])),
});

export function lineNamed(company: Company, viewer: Viewer, name: string) {
  // A line that is unknown, inactive or outside the viewer's own gets the same refusal, and
  // callers can count on an active line coming back.
  const line = linesOf(company, viewer).find((one) => one.active && one.name === name);
  if (!line) throw new Refusal(422, `لاین «${name}» را نمی‌توانید انتخاب کنید.`);
  return line;
}
