/*
 * Lets admins create managers, change what they lead and reset their passwords. Line ids from the
 * screen are turned into the company's line objects before they are stored, because the rest of
 * the organisation code finds a line's holders by comparing objects. Sessions are ended whenever a
 * manager is switched off or given another password.
 */
import { z } from 'zod';
import type { ManagerChange, NewManager } from '@/organisation/lines/LinesData';
import type { Company } from '../../company/company';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { addPerson, judgeAdmin, judgeUsername, passwordFrom, signOut } from './accounts';
import { findLine } from './lines';
import { password } from './reps';

const ids = z.array(z.number().int());

export const newManager = z.strictObject({
  name: z.string().trim().min(1).max(80),
  username: z.string(),
  password: z.string(),
  lines: ids,
}) satisfies z.ZodType<NewManager>;

/**
 * Strict objects again, so one request changes one thing: the lines, the active flag or the field
 * work.
 */
const change = z.union([
  z.strictObject({ lines: ids }),
  z.strictObject({ active: z.boolean() }),
  z.strictObject({ field_work: z.boolean() }),
]) satisfies z.ZodType<ManagerChange>;

/** The accounts of managers, for admins. */
export const managers: Feature = ({ call, company }) => {
  // An unknown id throws a 404 here, before the caller has stored any part of the list.
  const linesBy = (some: readonly number[]) => some.map((id) => findLine(company, String(id)));

  call('POST /admin/managers', { body: newManager }, ({ body, ...viewer }) => {
    judgeAdmin(viewer);
    judgeUsername(company, body.username);
    const leads = linesBy(body.lines);
    // Username, lines and password are all settled before addPerson, so a refusal leaves no
    // half-made account.
    const made = passwordFrom(body.password, 'رمز عبور');
    const { name, username } = body;
    addPerson(company, { name, username, password: made.password, role: 'manager', leads });
    return { message: `مدیر «${name}» تعریف شد.${made.told}` };
  });

  call('PATCH /admin/managers/:id', { body: change }, ({ params, body, ...viewer }) => {
    judgeAdmin(viewer);
    const manager = findManager(company, params.id);
    // The list replaces the old one as a whole; a line that is missing from it is no longer led.
    if ('lines' in body) manager.leads = linesBy(body.lines);
    if ('field_work' in body) manager.fieldWork = body.field_work;
    if ('active' in body) {
      manager.active = body.active;
      if (!body.active) signOut(company, manager);
    }
    return { message: `تغییرات ${manager.name} ذخیره شد.` };
  });

  call('POST /admin/managers/:id/password', { body: password }, ({ params, body, ...viewer }) => {
    judgeAdmin(viewer);
    const manager = findManager(company, params.id);
    const made = passwordFrom(body.password, 'رمز تازه');
    manager.password = made.password;
    signOut(company, manager);
    return { message: `رمز ${manager.name} عوض شد.${made.told}` };
  });
};

function findManager({ people }: Company, id: string) {
  // The role is checked too, so these calls can't change a rep or an admin by his id.
  const manager = people.find((one) => one.id === id && one.role === 'manager');
  if (!manager) throw new Refusal(404, 'این مدیر پیدا نشد.');
  return manager;
}
