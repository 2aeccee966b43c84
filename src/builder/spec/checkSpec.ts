import { fa } from '@/core/format';
import { fieldLabel } from '@/records/definitions/fields';
import { isListed } from '@/records/definitions/kinds';
import { stepSettings } from '@/records/definitions/steps';
import type { FieldDef, TypeSpec } from '@/records/definitions/types';
import { boundsProblem } from './boundsProblem';
import { condProblem } from './conditions/condProblem';
import type { KnowsItem } from './conditions/knownItems';
import { byKey } from './DraftSpec';
import { fieldSettings, isOffered } from './references';
import { stageProblem } from './stages';
import type { Catalogue } from './steps';
import { EVENT } from './ways';
import { waysProblem } from './waysProblem';

export const DESCRIPTION_MAX = 400;

/** Something that keeps a type from being saved. */
export interface SpecFinding {
  /** Of the field that it is about. */
  key?: string;
  text: string;
}

const found = (text: string | undefined | false, key?: string): SpecFinding[] =>
  text ? [{ text, ...(key !== undefined && { key }) }] : [];

function fieldFindings(
  field: FieldDef,
  fields: ReadonlyMap<string, FieldDef>,
  knows: KnowsItem | undefined,
): SpecFinding[] {
  const { key, kind, list, min, max, show_if, required_if, retired, fixed } = field;
  const label = field.label?.trim();
  if (!label) return found(`نام فیلد «${key}» را بنویسید.`, key);
  // nobody fills in a retired field, and the family's own can't be changed here
  const bounds = retired || fixed ? undefined : boundsProblem(field);
  const conditions = [show_if, required_if].flatMap((condition) => {
    const problem = condProblem(condition, fields, key, knows);
    return found(problem && `شرط فیلد «${label}»: ${problem}`, key);
  });
  return [
    ...found(isListed(kind) && !list && `فهرست فیلد «${label}» را انتخاب کنید.`, key),
    ...found(
      typeof min === 'number' &&
        typeof max === 'number' &&
        min > max &&
        `کمترین فیلد «${label}» از بیشترین آن بزرگ‌تر است.`,
      key,
    ),
    ...found(bounds && `فیلد «${label}»: ${bounds}`, key),
    ...conditions,
    ...found(stageProblem(field, fields), key),
  ];
}

function stepFindings(
  { steps }: TypeSpec,
  catalogue: Catalogue,
  fields: ReadonlyMap<string, FieldDef>,
): SpecFinding[] {
  const settings = steps.flatMap((entry) => fieldSettings(entry, catalogue));
  return settings.flatMap(({ setting, named, where }) =>
    named.flatMap((key) => {
      const field = typeof key === 'string' ? fields.get(key) : undefined;
      if (!field) return found(`فیلد انتخاب‌شده برای ${where} در این نوع نیست.`);
      const why = field.retired ? 'بازنشسته است' : !isOffered(setting, field) && 'از نوع دیگری است';
      return found(why && `فیلد «${fieldLabel(field)}» ${why} و برای ${where} به کار نمی‌آید.`, field.key);
    }),
  );
}

/** All that keeps a type from being saved, in the order in which the page shows it. */
export function checkSpec(
  spec: TypeSpec,
  catalogue: Catalogue,
  fieldLimit?: number,
  base?: string,
  knows?: KnowsItem,
): SpecFinding[] {
  const fields = byKey(spec.fields);
  const customer = stepSettings(spec, 'customer');
  const isLong = (spec.description?.length ?? 0) > DESCRIPTION_MAX;
  const isFull = fieldLimit !== undefined && spec.fields.length > fieldLimit;
  return [
    ...found(!spec.name?.trim() && 'نام این نوع را بنویسید.'),
    ...found(isLong && `شرح این نوع متنی تا ${fa(DESCRIPTION_MAX)} نویسه است.`),
    ...found(isFull && `یک نوع بیش از ${fa(fieldLimit)} فیلد نمی‌گیرد.`),
    ...spec.fields.flatMap((field) => fieldFindings(field, fields, knows)),
    ...stepFindings(spec, catalogue, fields),
    ...found(
      customer?.required &&
        customer.kinds.length === 0 &&
        'این نوع برای هیچ مشتری‌ای ثبت نمی‌شود؛ در گام «مشتری» دست‌کم یک گزینه را انتخاب کنید.',
    ),
    ...found(base === EVENT && waysProblem(spec)),
  ];
}
