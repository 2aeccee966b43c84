import type { EditorContext } from '@/builder/parts';
import type { StepSettingDef } from '@/builder/TypeCatalogue';
import { fa } from '@/core/format';
import { type FieldDef, fieldLabel } from '@/records/definitions';

const PROMPT_SHOWN = 80;

export const fieldName = (fields: readonly FieldDef[], key: unknown): string => {
  const field = fields.find((one) => one.key === key);
  return field ? fieldLabel(field) : String(key);
};

const nameOf = (named: readonly { code: string; name: string }[], code: unknown) =>
  named.find((one) => one.code === code)?.name ?? String(code);

const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === '' || (Array.isArray(value) && value.length === 0);

/** What a setting says, for who can't change it. */
export function valueText(
  { page, spec }: Pick<EditorContext, 'page' | 'spec'>,
  { kind, choices }: StepSettingDef,
  value: unknown,
): string {
  if (kind === 'bool') return value === true ? 'بله' : 'خیر';
  if (isEmpty(value)) return kind === 'text' || kind === 'prompt' ? 'خالی' : 'ندارد';
  const choice = (one: unknown) => choices.find((each) => each.value === one)?.label ?? String(one);
  const all = (text: (one: unknown) => string) => [value].flat().map(text).join('، ');
  switch (kind) {
    case 'int':
      return fa(value);
    case 'choice':
    case 'multi':
      return all(choice);
    case 'text':
      return `«${value}»`;
    case 'prompt': {
      const text = String(value);
      return text.length > PROMPT_SHOWN ? `${text.slice(0, PROMPT_SHOWN)}…` : text;
    }
    case 'list':
      return nameOf(page.lists, value);
    case 'field':
    case 'fields':
      return all((key) => fieldName(spec.fields, key));
    case 'type':
      return nameOf(page.types, value);
    default:
      return typeof value === 'object' ? JSON.stringify(value) : String(value);
  }
}
