import { GRADE_ORDER } from '@/core/format';
import { type GradeMap, visitsOf } from '@/periods/model/grades';
import type { GradeRules } from '@/periods/rules/GradeRules';
import { type Customer, gradeText } from '../customers/customers';
import type { Line } from '../people/people';

/** What a doctor's grade means for planning, and who last changed that. */
export interface GradeRulesSet extends GradeRules {
  weights: Record<string, number | null>;
  scale: string[];
  changed: { at: string; by: string } | null;
}

export const SCALES = [
  ['A+', 'A', 'B+', 'B', 'C'],
  ['A', 'B', 'C'],
];

export const DEFAULTS = {
  per_month: { KOL: 4, 'A+': 4, A: 3, 'B+': 2, B: 2, C: 1, '': 1 },
  weights: { KOL: 4, 'A+': 3.5, A: 3, 'B+': 2.5, B: 2, C: 1, '': 0 },
};

export const makeGradeRules = (): GradeRulesSet => ({
  per_month: { ...DEFAULTS.per_month },
  weights: { ...DEFAULTS.weights },
  scale: SCALES[0] ?? [],
  overall: 'line',
  line_products: {},
  changed: null,
});

interface Rules {
  gradeRules: GradeRulesSet;
}

/** The products that a line grades: its own list, or what it sells. */
export const gradedProducts = ({ gradeRules }: Rules, line: Line): string[] =>
  gradeRules.line_products[line.name] ?? line.products;

/** Visits a month that a doctor of this grade should get: by the line's own numbers, or else by the company's. */
export function visitsByGrade({ gradeRules }: Rules, grade: string | null, line?: Line | null): number {
  const key = grade ?? '';
  return line?.visits?.[key] ?? gradeRules.per_month[key] ?? 1;
}

/**
 * A doctor's grade for those who sell or lead a line: all that they are shown, and all that they plan, goes by it. Of who
 * has no line, the best that any product has. Empty where there is none.
 */
export function gradeFor(company: Rules, { grades }: Customer, line: Line | null | undefined): string {
  const products =
    company.gradeRules.overall === 'best' || !line ? Object.keys(grades) : gradedProducts(company, line);
  const own = new Set(products.map((product) => gradeText(grades[product])));
  return GRADE_ORDER.find((grade) => own.has(grade)) ?? '';
}

/** For sorting: the most important grade first, and none last. */
export const gradePlace = (grade: string | null): number => [...GRADE_ORDER, ''].indexOf(grade ?? '');

/** Visits a month that a doctor needs of those who sell a line: as set by hand, or else by the grade. */
export const monthlyNeed = (company: Rules, doctor: Customer, line: Line | null | undefined): number =>
  doctor.perMonth[line?.name ?? ''] ?? visitsByGrade(company, gradeFor(company, doctor, line), line);

/** The same over some months, or in a planning period that says what each grade needs. Every goal is a sum of these. */
export const needOf = (
  company: Rules,
  doctor: Customer,
  line: Line | null,
  { months, visits }: { months: number; visits?: GradeMap },
): number =>
  visits
    ? visitsOf(visits, gradeFor(company, doctor, line))
    : Math.round(monthlyNeed(company, doctor, line) * months);
