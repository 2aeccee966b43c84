import { isoDay } from '@/core/format';
import { lengthOf } from '@/periods/list/defaultVisits';
import { visitsOf } from '@/periods/model/grades';
import type { Period } from '@/periods/model/Period';
import type {
  PeriodSelection,
  ProductNeed,
  SelectionDoctor,
  SuggestedDoctor,
} from '@/periods/model/PeriodSelection';
import type { Company } from '../../company/company';
import { type Customer, gradeText, specialties } from '../../company/customers/customers';
import { ruleFor } from '../../company/decisions/autoRules';
import { isRuled } from '../../company/decisions/ruled';
import type { Person } from '../../company/people/people';
import { gradedProducts } from '../../company/periods/gradeRules';
import {
  periodsOf,
  type StoredPeriod,
  type StoredSelection,
  selectionOf,
} from '../../company/periods/periods';
import {
  type DoctorFigures,
  doctorFigures,
  type Figures,
  figuresOf,
} from '../../company/periods/selectionFigures';
import { isValid, newestFirst } from '../../company/visits/visits';

/** A rep sees this many suggestions at most. */
const SHOWN = 60;

export const CHANGE_FA = { add: 'افزودن', remove: 'حذف' } as const;

/** Names were typed with the title and without. */
export const bareName = ({ name }: Customer) => name.replace(/^دکتر\s+/, '');

export function periodOf({ id, title, start, end, select_end, line, ...rest }: StoredPeriod): Period {
  const { min_doctors, max_doctors, visits } = rest;
  const days = lengthOf({ start, end });
  return { id, title, start, end, select_end, line, days, min_doctors, max_doctors, visits };
}

export const isWithin = ({ min_doctors: min, max_doctors: max }: StoredPeriod, n: number) =>
  n >= min && (!max || n <= max);

export const isEditable = ({ end }: StoredPeriod, { status }: StoredSelection) =>
  end >= isoDay() && (status === 'draft' || status === 'returned');

/** Changes that still count at once after an approval, while the selection is within the capacity. */
export const freeChanges = (
  company: Company,
  rep: Person,
  { free }: StoredSelection,
  { capacity }: Figures,
): number => (capacity.over ? 0 : Math.max(0, Number(ruleFor(company, rep, 'changes')) - free));

/** Approved by the rule, without a manager. */
export const passes = (company: Company, period: StoredPeriod, rep: Person, { counts, capacity }: Figures) =>
  isRuled(company, rep, 'selection') && isWithin(period, counts.n) && !capacity.over;

/** No grade comes as "", "-" or null, as it was written over the years. */
const sentGrade = ({ grade, customer }: DoctorFigures) => grade || ['', '-', null][customer.id % 3];

/** A rep's choice for a period, for the rep or for a manager. */
export function selectionAnswer(
  company: Company,
  period: StoredPeriod,
  rep: Person,
  forManager = false,
): PeriodSelection {
  const selection = selectionOf(company, period, rep);
  const figures = figuresOf(company, period, rep, selection);
  const { status, doctors, changes, note, submitted_at, decided_at, decided_by } = selection;
  const editable = isEditable(period, selection);
  const asked = changes.filter(({ change }) => change === 'add').map(({ cid }) => cid);
  const left = suggestions(company, period, rep, new Set([...doctors, ...asked]));
  const decider = company.people.find(({ id }) => id === decided_by);
  const today = isoDay();
  return {
    period: periodOf(period),
    periods: periodsOf(company, rep).map((one) => ({
      id: one.id,
      title: one.title,
      role_fa: one.end < today ? 'گذشته' : one.start > today ? 'آینده' : 'جاری',
    })),
    editable,
    can_request: status === 'approved' && period.end >= today,
    can_submit: editable && doctors.length > 0,
    can_withdraw: status === 'submitted',
    late: today > period.select_end,
    auto_ok: passes(company, period, rep, figures),
    free_changes: freeChanges(company, rep, selection, figures),
    state: { status, note, submitted_at, decided_at },
    self_decided: decided_by === rep.id,
    decider: decider ? { name: decider.name } : null,
    counts: figures.counts,
    capacity: figures.capacity,
    progress: figures.progress,
    grades: ['KOL', ...company.gradeRules.scale, ''],
    products: productNeeds(company, period, rep, figures.doctors),
    doctors: chosenRows(company, rep, selection, [
      ...figures.doctors,
      ...doctorFigures(company, period, rep, asked),
    ]),
    suggestions: forManager ? left : left.slice(0, SHOWN),
    suggestions_total: left.length,
    ...(forManager && { rep: { name: rep.name, area: rep.area } }),
  };
}

function doctorRow(company: Company, rep: Person, figures: DoctorFigures) {
  const { customer, grade, required } = figures;
  const last = newestFirst(
    company.visits.filter(
      ({ cid, ctype, rep_id }) => cid === customer.id && ctype === 'doctor' && String(rep_id) === rep.id,
    ),
  )[0];
  return {
    cid: customer.id,
    name: bareName(customer),
    grade: sentGrade(figures),
    kol: grade === 'KOL',
    specialty: customer.specialty && specialties[customer.specialty],
    city: customer.city,
    last_visit: last?.checkin.slice(0, 10) ?? null,
    required,
  };
}

const byImportance = (one: { required: number }, two: { required: number }) => two.required - one.required;

function chosenRows(
  company: Company,
  rep: Person,
  { changes }: StoredSelection,
  doctors: DoctorFigures[],
): SelectionDoctor[] {
  return doctors.sort(byImportance).map((figures) => {
    const asked = changes.find(({ cid }) => cid === figures.customer.id);
    const { done, planned } = figures;
    return {
      ...doctorRow(company, rep, figures),
      done,
      planned,
      ...(asked && { change: asked.change, change_fa: CHANGE_FA[asked.change], reason: asked.reason }),
    };
  });
}

/** The rep's own doctors who aren't chosen: targets first. */
function suggestions(
  company: Company,
  period: StoredPeriod,
  rep: Person,
  taken: ReadonlySet<number>,
): SuggestedDoctor[] {
  const before = company.selections.filter(
    ({ rep_id, period_id }) => rep_id === rep.id && period_id < period.id,
  );
  const own = company.customers.filter(
    ({ type, id, reps }) => type === 'doctor' && reps.includes(rep.id) && !taken.has(id),
  );
  const ids = own.map(({ id }) => id);
  return doctorFigures(company, period, rep, ids)
    .sort(
      (one, two) =>
        Number(two.customer.targets.includes(rep.id)) - Number(one.customer.targets.includes(rep.id)) ||
        byImportance(one, two),
    )
    .map((figures) => {
      const { customer, grade } = figures;
      return {
        ...doctorRow(company, rep, figures),
        why: [
          ...(grade && grade !== 'KOL' ? [`گرید ${grade}`] : []),
          ...(grade === 'KOL' ? ['صاحب‌نظر'] : []),
          ...(customer.targets.includes(rep.id) ? ['در لیست هدف'] : []),
          ...(before.some(({ doctors }) => doctors.includes(customer.id)) ? ['انتخاب دوره قبل'] : []),
        ],
      };
    });
}

function productNeeds(
  company: Company,
  period: StoredPeriod,
  rep: Person,
  doctors: DoctorFigures[],
): ProductNeed[] {
  if (!rep.line) return [];
  const made = company.visits.filter(
    (visit) =>
      String(visit.rep_id) === rep.id &&
      isValid(visit) &&
      visit.checkin.slice(0, 10) >= period.start &&
      visit.checkin.slice(0, 10) <= period.end,
  );
  return gradedProducts(company, rep.line).map((product) => {
    const graded = doctors.filter(({ customer }) => gradeText(customer.grades[product]));
    const rows = graded.map(({ customer }) => {
      const need = visitsOf(period.visits, gradeText(customer.grades[product]));
      const shown = made.filter(({ cid, products }) => cid === customer.id && products.includes(product));
      return { need, done: Math.min(need, shown.length) };
    });
    return {
      product,
      need: rows.reduce((sum, { need }) => sum + need, 0),
      done: rows.reduce((sum, { done }) => sum + done, 0),
      doctors: graded.length,
    };
  });
}
