/*
 * Holds the staff of the sample company as a fixed table and answers whose work somebody may see.
 * `makePeople` turns the table into `Person` objects, linking them to their managers and lines.
 * Who asks is then described by a `Viewer`, as a manager can also act as a rep, and both the team
 * and the account given to the app depend on that choice.
 */
import type { Account, Role } from '@/core/client';

export interface Line {
  id: number;
  name: string;
  products: string[];
}

export interface Person {
  id: string;
  username: string;
  password: string;
  name: string;
  role: Role;
  /** A manager who also visits customers. */
  fieldWork: boolean;
  area: string | null;
  region: string | null;
  /** The line that a rep sells, or the lines that a manager leads. */
  lines: Line[];
  managerId: string | null;
  phone: string | null;
  targets: { t_nf: number; t_coverage: number; t_double: number; t_visits: number };
}

export const PASSWORD = 'zelvan-1405';

/**
 * `makePeople` puts these very objects into each person's `lines`, so a change to one shows for
 * everybody who has it.
 */
export const lines: Line[] = [
  { id: 1, name: 'Cardio', products: ['کاردیوزل', 'لیپیناب', 'پرسیلا'] },
  { id: 2, name: 'Derma', products: ['درمالیا', 'آکنورا', 'سوناژ'] },
  { id: 3, name: 'CNS', products: ['نوروویس', 'سرونیا', 'میگراوا'] },
];

/** Sold by every line. */
export const otherProducts = ['Vextoral', 'ویتازل D3', 'آهن‌پلاس', 'کلسینور کودکان ۲۵۰ میلی‌گرم'];

/**
 * `lineIds` are ids from `lines`, but `manager` is the username of another row, not an id.
 */
type Row = [
  username: string,
  name: string,
  role: Role,
  area: string | null,
  region: string | null,
  lineIds: number[],
  manager?: string,
];

const rows: Row[] = [
  ['admin', 'مهسا کیانی', 'admin', null, null, []],
  ['manager', 'بهرام صادقی', 'manager', 'تهران و البرز', null, [1, 3]],
  ['field', 'نسرین رستگار', 'manager', 'اصفهان و فارس', 'مرکز', [2]],
  ['manager2', 'سیدمحمدرضا حسینی‌نژاد', 'manager', 'خراسان و آذربایجان', null, [3]],
  ['rep', 'سارا احمدی', 'rep', 'تهران شمال', 'تهران', [1], 'manager'],
  ['rep2', 'امیرحسین قاسمی', 'rep', 'تهران غرب', 'تهران', [1], 'manager'],
  ['rep3', 'الهام نوروزی', 'rep', 'کرج', 'البرز', [1], 'manager'],
  ['rep4', 'فاطمه‌سادات میرمحمدصادقی اصفهانی', 'rep', 'تهران جنوب', 'تهران', [3], 'manager'],
  ['rep5', 'پویا شریفی', 'rep', 'تهران مرکز', 'تهران', [3], 'manager'],
  ['rep6', 'مریم یزدانی', 'rep', 'اصفهان', 'مرکز', [2], 'field'],
  ['rep7', 'حامد زارعی', 'rep', 'شیراز', 'فارس', [2], 'field'],
  ['rep8', 'نگار توکلی', 'rep', 'اصفهان', 'مرکز', [2], 'field'],
  ['rep9', 'علی عباسی', 'rep', 'شیراز', 'فارس', [2], 'field'],
  ['rep10', 'زهرا محمدی', 'rep', 'مشهد', 'خراسان', [3], 'manager2'],
  ['rep11', 'رضا اکبری', 'rep', 'تبریز', 'آذربایجان', [3], 'manager2'],
  ['rep12', 'هانیه رضایی', 'rep', null, null, [3], 'manager2'],
  ['rep13', 'کیان مرادی', 'rep', 'تهران شرق', 'تهران', [1], 'manager'],
  ['rep14', 'سپیده نیک‌نام', 'rep', 'تهران شمال', 'تهران', [3], 'manager'],
  ['rep15', 'آرمین خسروی', 'rep', 'تهران غرب', 'تهران', [1], 'manager'],
  ['rep16', 'یاسمن فلاح', 'rep', 'کرج', 'البرز', [3], 'manager'],
];

/**
 * Ids come from the place in the table: `admin` is 101 and `rep`, the fifth row, is 105, so a row
 * put in the middle renumbers everybody below it. Phones and targets go by place too: `rep2`, at
 * 5, gets no phone, a `t_nf` of 7 and 140 visits.
 */
export function makePeople(): Person[] {
  // A username that isn't in the table gives 100, which is nobody's id.
  const idOf = (username: string) => String(101 + rows.findIndex(([name]) => name === username));
  return rows.map(([username, name, role, area, region, lineIds, manager], at) => ({
    id: idOf(username),
    username,
    password: PASSWORD,
    name,
    role,
    fieldWork: username === 'field',
    area,
    region,
    lines: lines.filter((line) => lineIds.includes(line.id)),
    managerId: manager ? idOf(manager) : null,
    phone: at % 3 === 2 ? null : `0912${String(3456701 + at * 7919).slice(0, 7)}`,
    targets: { t_nf: 6 + (at % 4), t_coverage: 0.85, t_double: 4, t_visits: 120 + (at % 3) * 10 },
  }));
}

/** Who asks, and whether a manager does so as a rep. */
export interface Viewer {
  person: Person;
  asRep: boolean;
}

export const isRep = ({ person, asRep }: Viewer) => person.role === 'rep' || asRep;

/** The reps whose work somebody leads or looks after for the manager; none for other reps. */
export function teamOf(
  { people, delegated }: { people: Person[]; delegated: Record<string, Record<string, number>> },
  { person, asRep }: Viewer,
  /** What a manager may have handed to this rep: "team", "approvals", "compliance" or "coaching". */
  task = 'team',
): Person[] {
  const reps = people.filter(({ role }) => role === 'rep');
  // Decided before `asRep` is looked at, so an admin gets all reps even in rep mode.
  if (person.role === 'admin') return reps;
  if (person.role === 'manager' && !asRep) return reps.filter(({ managerId }) => managerId === person.id);
  // Colleagues under the same manager, in the order of `people`, cut to the number handed over.
  // With 3 for `rep2` that is `rep`, `rep3` and `rep4`; without an entry it is nobody. Managers in
  // rep mode have a null `managerId`, which no rep in the table shares, so they get nobody either.
  const others = reps.filter((one) => one !== person && one.managerId === person.managerId);
  return others.slice(0, delegated[person.id]?.[task] ?? 0);
}

/** The person as the app gets to know them; a manager in rep mode is presented as a rep. */
export function accountOf(person: Person, asRep = false): Account {
  // `real_role` is present only in rep mode, as spreading false adds nothing. Somebody with two
  // lines, like `manager`, gets null for `line`, just as somebody with none does.
  return {
    id: person.id,
    name: person.name,
    role: asRep ? 'rep' : person.role,
    ...(asRep && { real_role: person.role }),
    field_work: person.fieldWork,
    area: person.area,
    region: person.region,
    line: person.lines.length === 1 ? (person.lines[0]?.name ?? null) : null,
    manager_id: person.managerId,
  };
}
