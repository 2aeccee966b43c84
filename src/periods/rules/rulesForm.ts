import { GRADES, gradeInText } from '@/periods/model';
import type { GradeRules } from './GradeRules';
import { readRate } from './readRate';

type Texts = Record<string, string>;

/** The rules with their numbers as they were typed. */
export interface RulesForm extends Omit<GradeRules, 'per_month' | 'weights'> {
  per_month: Texts;
  weights?: Texts;
}

/** The most that the server takes. */
const MOST = { per_month: 8, weights: 20 } as const;
type Numbers = keyof typeof MOST;

/** The grades whose numbers show, in order: those that no scale has come first and last. */
export const shownGrades = ({ scale, per_month }: Pick<RulesForm, 'scale' | 'per_month'>): string[] => [
  'KOL',
  ...(scale ?? GRADES.filter((grade) => grade && grade !== 'KOL' && grade in per_month)),
  '',
];

const textOf = (value: number | null | undefined) => (value == null ? '' : String(value));

const textsOf = (values: Record<string, number | null>): Texts =>
  Object.fromEntries(Object.entries(values).map(([grade, value]) => [grade, textOf(value)]));

export const formOf = ({ per_month, weights, ...rules }: GradeRules): RulesForm => ({
  ...rules,
  line_products: rules.line_products ?? {},
  per_month: textsOf(per_month ?? {}),
  ...(weights && { weights: textsOf(weights) }),
});

const isRate = (text: string | undefined, most: number) => {
  const value = readRate(text);
  return value !== null && value >= 0 && value <= most;
};

/**
 * What goes back to the server: everything, also what the page doesn't show. A hidden number that was left wrong goes
 * back as it came, because nobody could see why it is refused.
 */
export function toRules(form: RulesForm, loaded: GradeRules): GradeRules {
  const shown = shownGrades(form);
  const read = (kind: Numbers) =>
    Object.fromEntries(
      Object.entries(form[kind] ?? {}).map(([grade, text]) => [
        grade,
        shown.includes(grade) || isRate(text, MOST[kind]) ? readRate(text) : (loaded[kind]?.[grade] ?? null),
      ]),
    );
  const { per_month: _, weights, ...rules } = form;
  return { ...rules, per_month: read('per_month'), ...(weights && { weights: read('weights') }) };
}

/** The first number that can't be saved, in words. */
export function errorOf(form: RulesForm, kind: Numbers): string | null {
  const texts = form[kind];
  if (!texts) return null;
  const wrong = shownGrades(form).find((grade) => !isRate(texts[grade], MOST[kind]));
  if (wrong === undefined) return null;
  return kind === 'per_month'
    ? `ویزیت در ماه ${gradeInText(wrong)} باید عددی بین ۰ تا ۸ باشد.`
    : `وزن ${gradeInText(wrong)} باید عددی بین ۰ تا ۲۰ باشد.`;
}
