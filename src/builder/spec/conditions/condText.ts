import { fa, jdate, money } from '@/core/format';
import { fieldLabel } from '@/records/definitions/fields';
import { isRecord } from '@/records/definitions/isRecord';
import { isListed } from '@/records/definitions/kinds';
import type { FieldDef } from '@/records/definitions/types';
import { isOp, opWord, takesValue } from './ops';

/** The name of an item of a named list. */
export type ListLabel = (list: string, key: string) => string;

/** One value of a test, as people read it. */
export function valueText({ kind, list }: FieldDef, value: unknown, listLabel?: ListLabel): string {
  if (typeof value === 'boolean') return value ? '«بله»' : '«خیر»';
  if (typeof value === 'number') return kind === 'money' ? money(value) : fa(value);
  if (typeof value !== 'string') return '«؟»';
  if (kind === 'date' && /^\d{4}-\d{2}-\d{2}$/.test(value)) return jdate(value);
  if (kind === 'time') return fa(value);
  return `«${isListed(kind) && list && listLabel ? listLabel(list, value) : value}»`;
}

const WRONG = 'شرط نادرست';

/** A condition as a sentence. */
export function condText(
  condition: unknown,
  fields: readonly FieldDef[],
  listLabel?: ListLabel,
  inside = false,
): string {
  if (condition === undefined || condition === null) return '';
  if (!isRecord(condition)) return WRONG;
  const name = ['all', 'any'].find((one) => one in condition);
  if (!name) return testText(condition, fields, listLabel);
  const parts = condition[name];
  if (!Array.isArray(parts)) return WRONG;
  if (parts.length === 0) return name === 'all' ? 'همیشه' : 'هیچ‌گاه';
  const texts = parts.map((part) => condText(part, fields, listLabel, true));
  const text = texts.join(name === 'all' ? ' و ' : ' یا ');
  return inside && parts.length > 1 ? `(${text})` : text;
}

function testText(
  { field: key, op, value }: Record<string, unknown>,
  fields: readonly FieldDef[],
  listLabel: ListLabel | undefined,
): string {
  if (typeof key !== 'string') return WRONG;
  const field = fields.find((one) => one.key === key) ?? { key, kind: 'text' };
  const name = `«${fieldLabel(field)}»`;
  if (!isOp(op)) return `${name} (مقایسه نامشخص)`;
  const word = opWord(op, field.kind);
  if (!takesValue(op)) return `${name} ${word}`;
  const values = op === 'in' && Array.isArray(value) ? value : [value];
  const text = values.map((one) => valueText(field, one, listLabel)).join('، ');
  return `${name} ${word} ${text}${op === '=' || op === '≠' ? '' : ' باشد'}`;
}
