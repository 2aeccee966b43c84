import { randomBytes } from 'node:crypto';
import { z } from 'zod';
import { localStampSeconds } from '@/core/format';
import type { MeSummary } from '@/core/reads';
import type { Changed, NewPassword, Device as SignedInDevice } from '@/shell/profile/types';
import type { Device } from '../../company/company';
import { waitingFor } from '../../company/decisions/waiting';
import { accountOf, capsOf, type Person } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';

const DAY = 86_400_000;

const newPassword = z.strictObject({
  old: z.string(),
  new: z.string(),
  again: z.string(),
}) satisfies z.ZodType<NewPassword>;

/** Sign-in, `/me`, and the devices on which an account is signed in. */
export const session: Feature = ({ call, company }) => {
  call(
    'POST /auth/login',
    { open: true, body: z.strictObject({ username: z.string(), password: z.string(), device: z.string() }) },
    ({ body }) => {
      const person = company.people.find((one) => one.username === body.username);
      if (!person || person.password !== body.password)
        throw new Refusal(401, 'نام کاربری یا رمز عبور درست نیست.');
      if (!person.active) throw new Refusal(401, 'این حساب غیرفعال است؛ با مدیر خود صحبت کنید.');
      const device = newDevice(person, body.device);
      company.devices.unshift(device);
      return { token: device.token, user: accountOf(person) };
    },
  );

  call('POST /auth/logout', { neverRefusesMode: true }, ({ device }) => {
    remove(company.devices, device);
  });

  call(
    'GET /me',
    { neverRefusesMode: true },
    ({ person, asRep }): MeSummary => ({
      user: accountOf(person, asRep),
      caps: capsOf(company, { person, asRep }),
      lines: asRep ? [] : person.leads.map(({ id, name }) => ({ id, name })),
      pending_n: waitingFor(company, { person, asRep }, 'approvals'),
      compliance_n: waitingFor(company, { person, asRep }, 'compliance'),
      unread_n: company.notifications.filter((one) => one.personId === person.id && !one.read_at).length,
    }),
  );

  call('GET /auth/tokens', {}, ({ person }): SignedInDevice[] =>
    company.devices
      .filter((one) => one.personId === person.id)
      .map(({ id, device, created_at, last_used, expires_at }) => ({
        id,
        device,
        created_at,
        last_used,
        expires_at,
      })),
  );

  call('DELETE /auth/tokens/:id', {}, ({ person, params }) => {
    const device = company.devices.find((one) => one.personId === person.id && String(one.id) === params.id);
    if (!device) throw new Refusal(404, 'این دستگاه دیگر در فهرست نیست.');
    remove(company.devices, device);
    return { message: 'دسترسی این دستگاه لغو شد.' };
  });

  call('POST /account/password', { body: newPassword }, ({ person, device, body }): Changed => {
    if (body.old !== person.password)
      throw new Refusal(422, 'رمز فعلی درست نیست.', { code: 'field', field: 'old' });
    if (body.new.trim().length < 6)
      throw new Refusal(422, 'رمز تازه دست‌کم ۶ نویسه دارد.', { code: 'field', field: 'new' });
    if (body.again.trim() !== body.new.trim())
      throw new Refusal(422, 'تکرار رمز با رمز تازه یکی نیست.', { code: 'field', field: 'again' });
    person.password = body.new.trim();
    const others = company.devices.filter((one) => one.personId === person.id && one !== device);
    for (const other of others) remove(company.devices, other);
    return { message: 'رمز عبور تغییر کرد.' };
  });
};

let lastDevice = 2000;

function newDevice(person: Person, label: string): Device {
  lastDevice += 1;
  return {
    id: lastDevice,
    personId: person.id,
    token: randomBytes(24).toString('hex'),
    device: label,
    created_at: localStampSeconds(Date.now()),
    last_used: null,
    expires_at: localStampSeconds(Date.now() + 90 * DAY),
  };
}

function remove<Item>(list: Item[], item: Item) {
  const at = list.indexOf(item);
  if (at >= 0) list.splice(at, 1);
}
