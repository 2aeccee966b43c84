import type { Account, Role } from '@/core/client';
import { type Delegation, heldBy, TASKS, type Task } from './delegations';

/** A product line. */
export interface Line {
  id: number;
  name: string;
  /** The business unit that it belongs to. */
  unit: string | null;
  active: boolean;
  products: string[];
  /** What each of its reps can do in a month; null for the company's number. */
  t_visits: number | null;
  /** Visits a month that a doctor of each grade needs in this line; a missing one is the company's. */
  visits: Record<string, number> | null;
  /** The managers of the line can't change `visits`. */
  visitsLocked: boolean;
}

export interface Person {
  id: string;
  username: string;
  password: string;
  name: string;
  role: Role;
  /** An admin who also shapes the record types. */
  builder: boolean;
  /** A manager who also visits customers. */
  fieldWork: boolean;
  area: string | null;
  region: string | null;
  /** May sign in. */
  active: boolean;
  /** The line that somebody sells: of reps, and of managers in rep mode. */
  line: Line | null;
  /** The lines that a manager leads. */
  leads: Line[];
  managerId: string | null;
  phone: string | null;
  /** `t_visits` is the rep's own capacity; null for that of the line. See `capacityOf`. */
  targets: { t_nf: number; t_coverage: number; t_double: number; t_visits: number | null };
}

export const PASSWORD = 'zelvan-1405';

export const makeLines = (): Line[] =>
  [
    { id: 1, name: 'Cardio', products: ['کاردیوزل', 'لیپیناب', 'پرسیلا'] },
    { id: 2, name: 'Derma', products: ['درمالیا', 'آکنورا', 'سوناژ'] },
    { id: 3, name: 'CNS', products: ['نوروویس', 'سرونیا', 'میگراوا'] },
  ].map((line) => ({ unit: null, active: true, t_visits: null, visits: null, visitsLocked: false, ...line }));

type Row = [
  username: string,
  name: string,
  role: Role,
  area: string | null,
  region: string | null,
  lineIds: number[],
  manager?: string | null,
  more?: Partial<Person>,
];

const rows: Row[] = [
  ['admin', 'مهسا کیانی', 'admin', null, null, []],
  ['manager', 'بهرام صادقی', 'manager', 'تهران و البرز', null, [1, 3]],
  ['field', 'نسرین رستگار', 'manager', 'اصفهان و فارس', 'مرکز', [2], null, { fieldWork: true }],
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
  // The place gives the id: new people come last, and those from here on have nothing that the seed makes.
  ['manager3', 'پروین دلاوری', 'manager', null, null, []],
  ['builder', 'کاوه مهرجو', 'admin', null, null, [], null, { builder: true }],
  ['field2', 'داریوش فرزانه', 'manager', 'گیلان و مازندران', 'شمال', [], null, { fieldWork: true }],
  ['rep17', 'بهزاد کاظمی', 'rep', 'رشت', 'شمال', [1], 'manager', { active: false }],
  ['Nilufar.Rad', 'نیلوفر راد', 'rep', 'ساری', 'شمال', [], 'manager'],
  ['rep18', 'سهیل رهبر', 'rep', 'قزوین', 'البرز', [1], 'manager'],
];

/** How many people there were when the customers, visits and plans of the seed were made. */
export const FIRST_PEOPLE = 20;

export function makePeople(lines: Line[]): Person[] {
  const idOf = (username: string) => String(101 + rows.findIndex(([name]) => name === username));
  return rows.map(([username, name, role, area, region, lineIds, manager, more], at) => {
    const own = lines.filter(({ id }) => lineIds.includes(id));
    return {
      id: idOf(username),
      username,
      password: PASSWORD,
      name,
      role,
      builder: false,
      fieldWork: false,
      active: true,
      area,
      region,
      line: (role === 'rep' || more?.fieldWork ? own[0] : undefined) ?? null,
      leads: role === 'manager' ? own : [],
      managerId: manager ? idOf(manager) : null,
      phone: at % 3 === 2 ? null : `0912${String(3456701 + at * 7919).slice(0, 7)}`,
      targets: {
        t_nf: 6 + (at % 4),
        t_coverage: 0.85,
        t_double: 4,
        t_visits: at < FIRST_PEOPLE ? 120 + (at % 3) * 10 : null,
      },
      ...more,
    };
  });
}

/** Who asks, and whether a manager does so as a rep. */
export interface Viewer {
  person: Person;
  asRep: boolean;
}

export const isRep = ({ person, asRep }: Viewer) => person.role === 'rep' || asRep;

/** The line for which somebody looks at customers and visits; none for who leads several. */
export const lineOf = (viewer: Viewer): Line | undefined => {
  const { line, leads } = viewer.person;
  return (isRep(viewer) ? line : leads.length === 1 && leads[0]) || undefined;
};

/** The lines that concern somebody: all, those that a manager leads, or the rep's own. */
export const linesOf = ({ lines }: { lines: Line[] }, viewer: Viewer): Line[] => {
  const { role, line, leads } = viewer.person;
  if (isRep(viewer)) return line ? [line] : [];
  return role === 'admin' ? lines : leads;
};

/** Managers lead the reps who are under them, all reps of their lines, and themselves. */
export const leads = (manager: Person, one: Person) =>
  manager.role === 'admin' ||
  one.managerId === manager.id ||
  (one === manager && manager.role === 'manager') ||
  (one.role === 'rep' && manager.leads.some((line) => line.active && line === one.line));

interface Staff {
  people: Person[];
  delegations: Delegation[];
}

/** The reps whose work of one kind managers have handed to somebody. */
function handedTo({ people, delegations }: Staff, person: Person, task: Task): Person[] {
  const held = heldBy(delegations, person.id, task).flatMap(({ grantor_id, reps }) => {
    const grantor = people.find(({ id }) => id === grantor_id);
    return grantor ? [{ grantor, reps }] : [];
  });
  return people.filter(
    (rep) =>
      rep.role === 'rep' &&
      rep !== person &&
      held.some(({ grantor, reps }) => leads(grantor, rep) && (reps?.includes(rep.id) ?? true)),
  );
}

const isInField = ({ role, fieldWork }: Person) => role === 'rep' || fieldWork;

/** Reps before managers, and whoever may no longer sign in at the end. */
const place = ({ role, active }: Person) => (role === 'rep' ? 0 : 1) + (active ? 0 : 2);

/**
 * Those whose field work somebody leads, or looks after for a manager; nobody for other reps. A manager's own field
 * work is part of it.
 */
export function teamOf(staff: Staff, { person, asRep }: Viewer, task: Task = 'team'): Person[] {
  if (asRep) return [];
  const handed = handedTo(staff, person, task);
  return staff.people
    .filter((one) => isInField(one) && (leads(person, one) || handed.includes(one)))
    .sort((one, two) => place(one) - place(two));
}

/** For how many reps somebody looks after each task that was handed over. */
export const capsOf = (staff: Staff, { person, asRep }: Viewer): Record<string, number> =>
  Object.fromEntries(
    TASKS.map((task) => [task, asRep ? 0 : handedTo(staff, person, task).length] as const).filter(
      ([, reps]) => reps > 0,
    ),
  );

/** What a rep can do in a month: the own number, that of the line, or the company's. */
export const capacityOf = (
  { settings }: { settings: { capacity: number } },
  { line, targets }: Person,
): number => targets.t_visits ?? line?.t_visits ?? settings.capacity;

/** The person as the app gets to know them; a manager in rep mode is presented as a rep. */
export function accountOf(person: Person, asRep = false): Account {
  return {
    id: person.id,
    name: person.name,
    role: asRep ? 'rep' : person.role,
    ...(asRep && { real_role: person.role }),
    field_work: person.fieldWork,
    area: person.area,
    region: person.region,
    line: lineOf({ person, asRep })?.name ?? null,
    manager_id: person.managerId,
  };
}
