import { fa } from '@/core/format';
import { type FieldNames, isSame } from '@/core/newest';
import { gradeInText } from '@/periods/model';
import { readRate } from './readRate';
import type { RulesForm } from './rulesForm';

/** Each number and each line's products for itself: two people may change them side by side. */
export type RuleParts = Record<string, unknown>;

const NESTED = ['per_month', 'weights', 'line_products'];

export const partsOfForm = (form: RulesForm): RuleParts =>
  Object.fromEntries(
    Object.entries(form).flatMap(([name, value]) =>
      value && NESTED.includes(name)
        ? Object.entries(value).map(([key, one]) => [`${name} ${key}`, one])
        : [[name, value]],
    ),
  );

export function formOfParts(parts: RuleParts): RulesForm {
  const form: Record<string, unknown> = { per_month: {}, line_products: {} };
  for (const [part, value] of Object.entries(parts)) {
    const name = NESTED.find((one) => part.startsWith(`${one} `));
    if (name) form[name] = { ...(form[name] as object), [part.slice(name.length + 1)]: value };
    else form[part] = value;
  }
  return form as unknown as RulesForm;
}

/** However a number was typed. */
export function isSamePart(one: unknown, two: unknown): boolean {
  const [a, b] = [one, two].map((value) => (typeof value === 'string' ? readRate(value) : null));
  return a === null || b === null ? isSame(one, two) : a === b;
}

export const OVERALL = [
  { id: 'line', label: 'محصولات لاین مدرپ' },
  { id: 'best', label: 'همه محصولات' },
] as const;

function nameOf(part: string): string {
  const [name = '', ...key] = part.split(' ');
  const of = key.join(' ');
  switch (name) {
    case 'per_month':
      return `ویزیت در ماه ${gradeInText(of)}`;
    case 'weights':
      return `وزن ${gradeInText(of)}`;
    case 'line_products':
      return `محصولات ${of}`;
    default:
      return name === 'scale' ? 'مقیاس گرید' : 'گرید کلی';
  }
}

function wordsOf(value: unknown): string {
  if (Array.isArray(value)) return value.join('، ') || '—';
  return OVERALL.find(({ id }) => id === value)?.label ?? (fa(value) || '—');
}

/** What a colleague's value is called. */
export const namesOf = (parts: RuleParts): FieldNames<RuleParts> =>
  Object.fromEntries(
    Object.keys(parts).map((part) => [part, (value: unknown) => `${nameOf(part)}: ${wordsOf(value)}`]),
  );
