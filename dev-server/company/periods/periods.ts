import { addDays, isoDay } from '@/core/format';
import { defaultVisits } from '@/periods/list/defaultVisits';
import type { PeriodBody } from '@/periods/model/Period';
import type { SelectionStatus } from '@/periods/model/selectionState';
import { type Customer, targetDoctors } from '../customers/customers';
import type { Person } from '../people/people';
import type { GradeRulesSet } from './gradeRules';

export interface StoredPeriod extends PeriodBody {
  id: number;
  /** Who opened it. */
  by: string;
}

/** The doctors whom a rep has chosen for a period. */
export interface StoredSelection {
  id: number;
  period_id: number;
  rep_id: string;
  status: SelectionStatus;
  /** Ids of the chosen doctors. */
  doctors: number[];
  /** Sent after the last day for choosing. */
  late: boolean;
  submitted_at: string | null;
  decided_at: string | null;
  /** Null: a rule decided. */
  decided_by: string | null;
  note: string;
  /** What waits for the manager, after the approval. */
  changes: StoredChange[];
  /** Changes that counted at once after the approval. */
  free: number;
  /** The rep's targets before these doctors became them; null until then. */
  former: number[] | null;
}

export interface StoredChange {
  id: number;
  cid: number;
  change: 'add' | 'remove';
  reason: string;
  at: string;
}

export interface Planning {
  people: Person[];
  customers: Customer[];
  periods: StoredPeriod[];
  selections: StoredSelection[];
}

/** Reps, and managers who also visit, once they sell a line. */
export const inField = ({ active, line, role, fieldWork }: Person) =>
  active && !!line && (role === 'rep' || fieldWork);

/** What periods go by: whoever sells the line has its periods. */
type Seller = Pick<Person, 'line'>;

export const isFor = (period: { line: string }, { line }: Seller) =>
  !!line && (!period.line || period.line === line.name);

export const repsOf = ({ people }: Pick<Planning, 'people'>, period: { line: string }): Person[] =>
  people.filter((person) => inField(person) && isFor(period, person));

/** The periods that concern somebody, the earliest first. */
export const periodsOf = ({ periods }: Pick<Planning, 'periods'>, person: Seller): StoredPeriod[] =>
  periods.filter((period) => isFor(period, person)).sort((a, b) => a.start.localeCompare(b.start));

/** The one that runs today, or else the next. */
export const currentPeriod = (company: Pick<Planning, 'periods'>, person: Person): StoredPeriod | undefined =>
  periodsOf(company, person).find(({ end }) => end >= isoDay());

/** A rep's choice for a period; an empty draft where there was none. */
export function selectionOf(
  { selections }: Pick<Planning, 'selections'>,
  { id }: StoredPeriod,
  person: Person,
): StoredSelection {
  const known = selections.find((one) => one.period_id === id && one.rep_id === person.id);
  if (known) return known;
  const made: StoredSelection = {
    id: Math.max(300, ...selections.map((one) => one.id)) + 1,
    period_id: id,
    rep_id: person.id,
    status: 'draft',
    doctors: [],
    late: false,
    submitted_at: null,
    decided_at: null,
    decided_by: null,
    note: '',
    changes: [],
    free: 0,
    former: null,
  };
  selections.push(made);
  return made;
}

export const nextChangeId = ({ selections }: Pick<Planning, 'selections'>) =>
  Math.max(900, ...selections.flatMap(({ changes }) => changes.map(({ id }) => id))) + 1;

/** Makes these doctors a rep's targets; the answer takes that back. */
function setTargets({ customers }: Planning, rep_id: string, doctors: readonly number[]): () => void {
  const chosen = new Set(doctors);
  const touched = customers.filter(
    ({ type, id, targets }) => type === 'doctor' && chosen.has(id) !== targets.includes(rep_id),
  );
  const before = touched.map(({ reps, targets }) => ({ reps, targets }));
  for (const one of touched) {
    const others = one.targets.filter((rep) => rep !== rep_id);
    one.targets = chosen.has(one.id) ? [...others, rep_id] : others;
    if (chosen.has(one.id) && !one.reps.includes(rep_id)) one.reps = [...one.reps, rep_id];
  }
  return () => touched.forEach((one, at) => void Object.assign(one, before[at]));
}

/** The chosen doctors become the rep's targets while the period runs; the answer takes that back. */
export function applyTargets(company: Planning, selection: StoredSelection): () => void {
  const { period_id, rep_id, doctors } = selection;
  const period = company.periods.find(({ id }) => id === period_id);
  if (!period || period.start > isoDay() || period.end < isoDay()) return () => {};
  selection.former ??= targetDoctors(company, rep_id).map(({ id }) => id);
  return setTargets(company, rep_id, doctors);
}

/** The rep has the targets again that a choice had replaced; the answer takes that back. */
export function leaveTargets(company: Planning, selection: StoredSelection): () => void {
  const { rep_id, former } = selection;
  const takeBack = former && setTargets(company, rep_id, former);
  selection.former = null;
  return () => {
    selection.former = former;
    takeBack?.();
  };
}

/** What was approved before its period began counts from the first day on. */
export function bringIntoForce(company: Planning): void {
  for (const selection of company.selections)
    if (selection.status === 'approved' && !selection.former) applyTargets(company, selection);
}

/** An ended, a current and a coming period: for one line, and for all. */
export function makePeriods(people: Person[], { per_month }: GradeRulesSet): StoredPeriod[] {
  const day = (days: number) => addDays(isoDay(), days);
  const idOf = (username: string) => people.find((one) => one.username === username)?.id ?? '';
  const period = (
    id: number,
    title: string,
    [start, end, select]: [number, number, number],
    more: Partial<StoredPeriod> = {},
  ): StoredPeriod => ({
    id,
    title,
    start: day(start),
    end: day(end),
    select_end: day(select),
    line: '',
    min_doctors: 0,
    max_doctors: 0,
    visits: defaultVisits({ start: day(start), end: day(end) }, per_month),
    approval: true,
    by: idOf('admin'),
    ...more,
  });
  return [
    period(1, 'برنامه فصل گذشته', [-125, -33, -118]),
    period(2, 'برنامه فصل Cardio', [-32, 58, -4], { line: 'Cardio', min_doctors: 5, max_doctors: 120 }),
    period(3, 'برنامه ویژه محصولات پوست و مو در اصفهان و فارس', [-32, 27, 3], {
      line: 'Derma',
      by: idOf('field'),
    }),
    period(4, 'برنامه فصل آینده', [59, 150, 40], { min_doctors: 10 }),
  ];
}

/** Choices in every state. What was approved is what the reps target today, so that nothing else changes. */
export function makeSelections(people: Person[], customers: Customer[]): StoredSelection[] {
  const doctors = customers.filter(({ type }) => type === 'doctor');
  const ids = (some: Customer[]) => some.map(({ id }) => id);
  const targets = (rep: Person) => ids(doctors.filter((one) => one.targets.includes(rep.id)));
  const own = (rep: Person) => ids(doctors.filter((one) => one.reps.includes(rep.id)));
  const at = (days: number) => `${addDays(isoDay(), days)}T10:20:00`;
  const selections: StoredSelection[] = [];
  const add = (username: string, period_id: number, more: (rep: Person) => Partial<StoredSelection>) => {
    const rep = people.find((one) => one.username === username);
    if (!rep) return;
    const selection: StoredSelection = {
      id: 301 + selections.length,
      period_id,
      rep_id: rep.id,
      status: 'approved',
      doctors: targets(rep),
      late: false,
      submitted_at: at(-20),
      decided_at: at(-19),
      decided_by: rep.managerId,
      note: '',
      changes: [],
      free: 0,
      former: null,
      ...more(rep),
    };
    if (selection.status === 'approved') selection.former = selection.doctors;
    selections.push(selection);
  };
  const draft = { status: 'draft', submitted_at: null, decided_at: null, decided_by: null } as const;
  const waiting = { status: 'submitted', submitted_at: at(-2), decided_at: null, decided_by: null } as const;

  for (const username of ['rep', 'rep2', 'rep5', 'rep6', 'rep7', 'rep10'])
    add(username, 1, () => ({ submitted_at: at(-120), decided_at: at(-119) }));
  add('rep', 2, (rep) => {
    const [first = 0] = targets(rep);
    const other = own(rep).find((id) => !targets(rep).includes(id)) ?? 0;
    return {
      free: 3,
      changes: [
        { id: 901, cid: other, change: 'add', reason: 'به شهرک تازه آمده و نسخه‌اش زیاد است.', at: at(-1) },
        { id: 902, cid: first, change: 'remove', reason: 'مطب را تا پایان فصل بسته است.', at: at(-1) },
      ],
    };
  });
  // more than the days that are left can hold, and not sent yet
  add('rep2', 2, () => ({
    ...draft,
    doctors: ids(doctors.filter((one) => one.city === 'تهران').slice(0, 118)),
  }));
  add('rep3', 2, () => ({
    status: 'returned',
    note: 'پزشکان A فردیس را هم اضافه کنید و از پزشکان C کم کنید.',
  }));
  add('rep13', 2, (rep) => ({ ...waiting, late: true, doctors: own(rep) }));
  // a rule decided
  add('rep6', 3, () => ({ decided_by: null }));
  add('rep7', 3, (rep) => ({ ...waiting, doctors: own(rep).slice(3) }));
  add('rep10', 4, (rep) => ({ ...draft, doctors: targets(rep) }));
  // as many as the largest reps have
  add('rep4', 4, () => ({ ...waiting, submitted_at: at(-1), doctors: ids(doctors.slice(200, 500)) }));
  return selections;
}
