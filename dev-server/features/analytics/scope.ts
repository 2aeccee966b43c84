import { z } from 'zod';
import type { BiView } from '@/analytics/context/BiMeta';
import { FILTER_KEYS, type FilterKey } from '@/analytics/context/keys';
import type { DaySpan } from '@/periods/model/Period';
import type { Company } from '../../company/company';
import { type Customer, GRADES, refOf, specialties } from '../../company/customers/customers';
import { goalOf } from '../../company/figures/goal';
import { isRep, type Line, linesOf, type Person, teamOf, type Viewer } from '../../company/people/people';
import { gradeFor } from '../../company/periods/gradeRules';
import { newestFirst, type Visit } from '../../company/visits/visits';
import { Refusal } from '../../ground/calls';
import { type BiSpan, COMPARE, PERIODS, spanOf } from './spans';

const day = z.string().regex(/^\d{4}-\d\d-\d\d$/);
const keys = <Key extends string>(table: Record<Key, string>) => z.enum(Object.keys(table) as [Key]);

export const CTYPES = { doctor: 'پزشک', pharmacy: 'داروخانه', center: 'مرکز درمانی' } as const;

export const contextQuery = z.strictObject({
  period: keys(PERIODS).default('quarter'),
  from: day.optional(),
  to: day.optional(),
  compare: keys(COMPARE).default('prev'),
  line: z.string().optional(),
  manager: z.string().optional(),
  province: z.string().optional(),
  rep: z.string().optional(),
  product: z.string().optional(),
  ctype: keys(CTYPES).optional(),
  specialty: z.string().optional(),
  grade: z.enum(GRADES as [string]).optional(),
});

export type Context = z.output<typeof contextQuery>;

const VIEWS = {
  team: {
    id: 'team',
    label: 'تیم',
    desc: 'فعالیت، پوشش و رتبه مدرپ‌های تیم',
    question: 'تیم کجا ایستاده است و چه کسی کمک لازم دارد؟',
  },
  rep: {
    id: 'rep',
    label: 'عملکرد مدرپ',
    desc: 'یک مدرپ در کنار میانگین تیم',
    question: 'این بازه چطور پیش می‌رود؟',
    filters: ['line', 'manager', 'province', 'product', 'ctype', 'specialty', 'grade'],
  },
  product: {
    id: 'product',
    label: 'محصولات',
    desc: 'ارائه، اعتراض‌ها و فروش هر محصول',
    question: 'کدام محصول در مطب‌ها جا افتاده است؟',
  },
  company: { id: 'company', label: 'کل شرکت', question: null, filters: ['line', 'province'] },
} satisfies Record<string, BiView>;

/** The pages that somebody has. A rep has a team only while a manager has handed one over. */
export function viewsOf(company: Company, viewer: Viewer): BiView[] {
  if (isRep(viewer)) return teamOf(company, viewer).length > 0 ? [VIEWS.rep, VIEWS.team] : [VIEWS.rep];
  const views = [VIEWS.team, VIEWS.rep, VIEWS.product];
  return viewer.person.role === 'admin' ? [...views, VIEWS.company] : views;
}

/** Whose work somebody may see on a page: reps also their own. */
export function reachOf(company: Company, viewer: Viewer, view: string): Person[] {
  const team = teamOf(company, viewer);
  return isRep(viewer) && view === 'rep' ? [viewer.person, ...team] : team;
}

/** What the figures of a context are of, and the records behind them too. */
export interface Scope {
  /** Only the customers and visits that the filters leave. */
  company: Company;
  people: Person[];
  /** Everybody whom the viewer could look at. */
  reach: Person[];
  span: BiSpan;
  view: string;
  /** The filters that were applied. */
  applied: FilterKey[];
  viewer: Viewer;
}

/** `view` goes by its own filters; records by all that they are asked with. */
export function scopeOf(
  company: Company,
  viewer: Viewer,
  view: string,
  context: Context,
  all = false,
): Scope {
  const found = viewsOf(company, viewer).find(({ id }) => id === view);
  if (!found) throw new Refusal(403, 'این نما برای حساب شما نیست.');
  const applied = FILTER_KEYS.filter(
    (key) =>
      context[key] !== undefined &&
      (all || (key === 'rep' && view === 'rep') || (found.filters?.includes(key) ?? true)),
  );
  const by = (key: FilterKey) => (applied.includes(key) ? context[key] : undefined);
  const reach = reachOf(company, viewer, view);
  const span = spanOf(company, linesOf(company, viewer), context, by('line'));
  const [line, manager, province, rep] = [by('line') ?? span.line, by('manager'), by('province'), by('rep')];
  if (rep && !reach.some(({ id }) => id === rep)) throw new Refusal(404, 'این مدرپ در محدوده شما نیست.');
  const people = reach.filter(
    (one) =>
      (!rep || one.id === rep) &&
      (!line || one.line?.name === line) &&
      (!manager || one.managerId === manager) &&
      (!province || one.region === province),
  );
  const [first] = people;
  const isOneLine = people.every((one) => one.line === first?.line);
  return {
    company: narrowed(company, by, isOneLine ? first?.line : null),
    people: view === 'rep' ? people.slice(0, 1) : people,
    reach,
    span,
    view,
    applied,
    viewer,
  };
}

function narrowed(
  company: Company,
  by: (key: FilterKey) => string | undefined,
  line: Line | null | undefined,
): Company {
  const [product, ctype, specialty, grade] = [by('product'), by('ctype'), by('specialty'), by('grade')];
  const fits = (one: Customer) =>
    (!ctype || one.type === ctype) &&
    (!specialty || one.specialty === specialty) &&
    (!grade || gradeFor(company, one, line) === grade);
  const customers =
    ctype || specialty || grade ? company.customers.filter((one) => fits(one)) : company.customers;
  const left = customers === company.customers ? undefined : new Set(customers.map(refOf));
  const visits = company.visits.filter(
    ({ products, ctype: type, cid }) =>
      (!product || products.includes(product)) && (!left || left.has(refOf({ type, id: cid }))),
  );
  return { ...company, customers, visits };
}

/** The visits of the context, newest first: every count of them is the length of this list. */
export function visitsOf({ company, people, span }: Scope, { start, end }: DaySpan = span.now): Visit[] {
  const ids = new Set(people.map(({ id }) => Number(id)));
  return newestFirst(
    company.visits.filter(
      ({ rep_id, checkin }) => ids.has(rep_id) && checkin >= start && checkin.slice(0, 10) <= end,
    ),
  );
}

/** Those of them that count toward the goals of their reps. */
export const countedVisits = (scope: Scope, days: DaySpan = scope.span.now): Visit[] =>
  scope.people.flatMap(
    (person) =>
      goalOf(scope.company, person, scope.span, visitsOf({ ...scope, people: [person] }, days)).counted,
  );

export const total = (numbers: readonly (number | null | undefined)[]): number =>
  numbers.reduce<number>((sum, one) => sum + (one ?? 0), 0);

/** A part of a whole; null where there is no whole. */
export const share = (part: number, whole: number): number | null => (whole > 0 ? part / whole : null);

/** What the app is told of the filters in force. */
export function chipsOf({ applied, company, span, view }: Scope, context: Context) {
  const person = (id: string | undefined) => company.people.find((one) => one.id === id)?.name ?? '';
  const labels: Record<FilterKey, (value: string) => string> = {
    line: (name) => `لاین ${name}`,
    manager: (id) => `تیم ${person(id)}`,
    province: (name) => `استان ${name}`,
    rep: person,
    product: (name) => name,
    ctype: (key) => CTYPES[key as keyof typeof CTYPES],
    specialty: (key) => specialties[key] ?? key,
    grade: (name) => `گرید ${name}`,
  };
  const chips = applied
    .filter((key) => key !== 'rep' || view !== 'rep')
    .map((key) => ({ key, label: labels[key](context[key] ?? '') }));
  // a planning period belongs to one line, also where none was chosen
  return span.line && !applied.includes('line')
    ? [{ key: 'line', label: labels.line(span.line) }, ...chips]
    : chips;
}
