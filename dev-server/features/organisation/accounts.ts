import { randomBytes } from 'node:crypto';
import type { Company } from '../../company/company';
import { isRep, type Person, teamOf, type Viewer } from '../../company/people/people';
import { Refusal } from '../../ground/calls';

export function judgeManager(viewer: Viewer) {
  if (isRep(viewer)) throw new Refusal(403, 'این بخش برای مدیران است.');
}

export function judgeAdmin(viewer: Viewer) {
  if (isRep(viewer) || viewer.person.role !== 'admin')
    throw new Refusal(403, 'لاین‌ها و مدیران را فقط ادمین می‌بیند و تغییر می‌دهد.');
}

/** Somebody whom a manager leads; the live feed writes ids as "R105". */
export function findRep(company: Company, viewer: Viewer, id: string): Person {
  judgeManager(viewer);
  const wanted = id.replace(/^R/, '');
  const person = teamOf(company, viewer).find((one) => one.id === wanted);
  if (person) return person;
  const isKnown = company.people.some((one) => one.id === wanted);
  throw isKnown ? new Refusal(403, 'این مدرپ در تیم شما نیست.') : new Refusal(404, 'این مدرپ پیدا نشد.');
}

/** From all devices: whoever is under way in the app comes to the sign-in screen. */
export function signOut(company: Company, { id }: Person) {
  company.devices = company.devices.filter(({ personId }) => personId !== id);
}

/** A typed password, or one that is made up; `told` then says it. */
export function passwordFrom(typed: string, word: string): { password: string; told: string } {
  if (!typed) {
    // with a sign that turns round in a Persian text
    const password = `${randomBytes(3).toString('hex')}+${randomBytes(2).toString('hex').toUpperCase()}`;
    return { password, told: ` ${word}: ${password}` };
  }
  if (typed.trim().length < 6) throw new Refusal(422, 'رمز دست‌کم ۶ نویسه دارد.');
  return { password: typed, told: '' };
}

export function judgeUsername({ people }: Company, username: string, of?: Person) {
  if (!/^[a-z0-9._-]{3,32}$/.test(username)) throw new Refusal(422, 'نام کاربری درست نیست.');
  if (people.some((one) => one !== of && one.username.toLowerCase() === username))
    throw new Refusal(422, `نام کاربری ${username} گرفته شده است.`);
}

type NewPerson = Pick<Person, 'username' | 'password' | 'name' | 'role'> & Partial<Person>;

export function addPerson({ people }: Company, person: NewPerson): Person {
  const added: Person = {
    id: String(Math.max(...people.map(({ id }) => Number(id))) + 1),
    builder: false,
    fieldWork: false,
    area: null,
    region: null,
    active: true,
    line: null,
    leads: [],
    managerId: null,
    phone: null,
    targets: { t_nf: 6, t_coverage: 0.85, t_double: 4, t_visits: null },
    ...person,
  };
  people.push(added);
  return added;
}
