import { CURRENCY, fa, rialOf, tomanOf } from '@/core/format';
import { FIELD_KINDS, type FieldDef, isNumeric } from '@/records/definitions';
import { readNumber } from '@/records/fields';

/** The attributes of a field that are typed as numbers. */
export type NumberName = 'min' | 'max' | 'default';

export type NumberTexts = Readonly<Record<NumberName, string>>;

/** What the inputs show for the field as it is: no bound is left that nobody sees. */
export function numberTexts(field: FieldDef): NumberTexts {
  const text = (value: unknown) => {
    if (typeof value !== 'number') return '';
    return fa(field.kind === 'money' ? tomanOf(value) : value);
  };
  return { min: text(field.min), max: text(field.max), default: text(field.default) };
}

/** The field with what was typed; without the attribute while that is no number. */
export function putNumber(field: FieldDef, name: NumberName, typed: string): FieldDef {
  const { [name]: _, ...others } = field;
  const read = readNumber(typed);
  return typeof read === 'number'
    ? { ...others, [name]: field.kind === 'money' ? rialOf(read) : read }
    : others;
}

export function numberLabel({ kind }: FieldDef, name: NumberName): string {
  if (name === 'default') return kind === 'money' ? `پیش‌فرض (${CURRENCY})` : 'پیش‌فرض';
  if (name === 'min') return kind === 'money' ? `کمترین مبلغ (${CURRENCY})` : 'کمترین';
  if (kind === 'money') return `بیشترین مبلغ (${CURRENCY})`;
  if (isNumeric(kind)) return 'بیشترین';
  return FIELD_KINDS[kind]?.many ? 'بیشترین تعداد' : 'بیشترین طول (نویسه)';
}

export function numberProblem(field: FieldDef, name: NumberName, typed: string): string | undefined {
  const read = readNumber(typed);
  if (read === undefined) return undefined;
  if (read === null) return 'عدد بنویسید.';
  const isWhole =
    field.kind === 'money' ||
    (name === 'max' && !isNumeric(field.kind)) ||
    (field.kind === 'number' && field.whole);
  return isWhole && !Number.isInteger(read) ? 'عدد بدون اعشار بنویسید.' : undefined;
}
