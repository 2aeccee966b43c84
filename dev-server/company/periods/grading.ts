import { addDays, isoDay, localStampSeconds } from '@/core/format';
import type { GradeItem } from '@/customers/CustomerLine';
import type { RoundBody } from '@/periods/rounds/GradingRound';
import { type Customer, refOf } from '../customers/customers';
import type { Person } from '../people/people';
import { nextRecordId, type StoredRecord } from '../records/records';
import { type GradeRulesSet, gradedProducts } from './gradeRules';
import { currentPeriod, isFor, type Planning, selectionOf } from './periods';

export interface StoredRound extends RoundBody {
  id: number;
  by: string;
  /** Ended before its last day. */
  closed_at: string | null;
  /** What was graded in it: "105 doctor:17" for a rep and a doctor. */
  graded: Set<string>;
}

export const gradedKey = (repId: string, customer: Pick<Customer, 'type' | 'id'>) =>
  `${repId} ${refOf(customer)}`;

export function stateOf({ start, end, closed_at }: StoredRound): 'planned' | 'open' | 'closed' {
  if (closed_at || end < isoDay()) return 'closed';
  return start > isoDay() ? 'planned' : 'open';
}

/** The open round in which somebody grades. */
export const openRound = ({ rounds }: { rounds: StoredRound[] }, person: Person): StoredRound | undefined =>
  rounds.find((round) => stateOf(round) === 'open' && isFor(round, person));

/** The doctors whom a rep grades: the targets, and those chosen for the current period. */
export function gradingList(company: Planning, person: Person): Customer[] {
  const period = currentPeriod(company, person);
  const chosen = new Set(period && selectionOf(company, period, person).doctors);
  return company.customers.filter(
    ({ type, id, targets }) => type === 'doctor' && (targets.includes(person.id) || chosen.has(id)),
  );
}

/** A rep's new grades for a doctor, as long as they wait for the manager. */
export const waitingGrades = (
  { records }: { records: StoredRecord[] },
  person: Person,
  customer: Pick<Customer, 'type' | 'id'>,
): StoredRecord | undefined =>
  records.find(
    (one) =>
      one.grading &&
      one.rep_id === person.id &&
      one.body.customer === refOf(customer) &&
      !one.decision &&
      !one.cancelled_at,
  );

/** In these lines, KOL is one answer for the doctor. */
const KOL_PER_DOCTOR = ['CNS'];

export const kolMode = ({ line }: Person) =>
  line && KOL_PER_DOCTOR.includes(line.name) ? 'doctor' : 'product';

/**
 * An item without a grade, or without a KOL answer, leaves that as it was. The answer brings back what the doctor had
 * before.
 */
export function recordGrades(
  rules: { gradeRules: GradeRulesSet },
  rep: Person,
  customer: Customer,
  items: GradeItem[],
): () => void {
  const before = customer.grades;
  const grades = structuredClone(before);
  for (const { product, grade, kol } of items) {
    const known = grades[product];
    grades[product] = {
      grade: grade ?? known?.grade ?? null,
      kol: kol ?? known?.kol ?? false,
      day: isoDay(),
    };
  }
  const answer = items[0]?.kol;
  if (kolMode(rep) === 'doctor' && answer != null && rep.line)
    for (const product of gradedProducts(rules, rep.line)) {
      const known = grades[product];
      if (known) known.kol = answer;
    }
  customer.grades = grades;
  return () => {
    customer.grades = before;
  };
}

/** Outside of a round, new grades wait for the manager like any other request. */
export function requestGrades(
  company: { records: StoredRecord[] },
  rep: Person,
  customer: Pick<Customer, 'type' | 'id'>,
  items: GradeItem[],
): void {
  const id = nextRecordId(company);
  const texts = items.map(({ product, grade, kol }) =>
    [product, grade, kol && 'KOL'].filter(Boolean).join(' '),
  );
  company.records.push({
    id,
    rep_id: rep.id,
    made_by: rep.id,
    created_at: localStampSeconds(Date.now()),
    untyped: { name: 'تغییر گرید پزشک' },
    grading: items,
    body: {
      type: 'request',
      version: 1,
      client_id: `rgrade${id}`,
      day: isoDay(),
      values: { text: texts.join('، ') },
      customer: refOf(customer),
    },
  });
}

/** Rounds in every state; one begins today, and one is not the line manager's to close. */
export function makeRounds(people: Person[], customers: Customer[]): StoredRound[] {
  const idOf = (username: string) => people.find((one) => one.username === username)?.id ?? '';
  const day = (days: number) => addDays(isoDay(), days);
  const graded = (usernames: string[], share: number) =>
    new Set(
      usernames.map(idOf).flatMap((rep) => {
        const own = customers.filter(({ type, targets }) => type === 'doctor' && targets.includes(rep));
        return own.slice(0, Math.round(own.length * share)).map((one) => gradedKey(rep, one));
      }),
    );
  const round = (id: number, title: string, from: number, to: number, more: Partial<StoredRound> = {}) => ({
    id,
    title,
    start: day(from),
    end: day(to),
    line: '',
    by: idOf('admin'),
    closed_at: null,
    graded: new Set<string>(),
    ...more,
  });
  return [
    round(1, 'گریدینگ فصل گذشته', -120, -106, {
      graded: graded(['rep', 'rep2', 'rep5', 'rep6', 'rep10'], 0.93),
    }),
    round(2, 'گریدینگ پوست و مو', -6, 2, {
      line: 'Derma',
      graded: new Set([...graded(['rep6'], 1), ...graded(['rep7'], 0.6), ...graded(['rep8'], 0.2)]),
    }),
    round(3, 'گریدینگ میانه فصل CNS', 0, 13, { line: 'CNS', by: idOf('manager2') }),
    round(4, 'گریدینگ فصل آینده', 45, 59),
  ];
}
