import { fa } from '@/core/format';
import { fieldLabel } from '@/records/definitions/fields';
import { isRecord } from '@/records/definitions/isRecord';
import type { FieldKind } from '@/records/definitions/kinds';
import type { FieldDef } from '@/records/definitions/types';
import type { KnowsItem } from './knownItems';
import { isOp, isOrdered, takesValue, valueType } from './ops';

const MOST = { parts: 12, levels: 3, values: 50 };

const MALFORMED = 'شرط درست ساخته نشده است.';

type ByKey = ReadonlyMap<string, FieldDef>;

/** What keeps a field from having a condition: the first fault that is found. */
export function condProblem(
  condition: unknown,
  fields: ByKey,
  own: string,
  knows?: KnowsItem,
  depth = 0,
): string | undefined {
  if (condition === undefined || condition === null) return undefined;
  if (!isRecord(condition)) return MALFORMED;
  return 'all' in condition || 'any' in condition
    ? groupProblem(condition, fields, own, knows, depth)
    : testProblem(condition, fields, own, knows);
}

function groupProblem(
  group: Record<string, unknown>,
  fields: ByKey,
  own: string,
  knows: KnowsItem | undefined,
  depth: number,
) {
  if ('all' in group && 'any' in group) return 'یک گروه شرط یا «همه» است یا «هر کدام»، نه هر دو.';
  const parts = group.all ?? group.any;
  if (!Array.isArray(parts) || parts.length === 0)
    return 'گروه شرط خالی است؛ دست‌کم یک شرط در آن بگذارید یا گروه را بردارید.';
  if (parts.length > MOST.parts) return `یک گروه شرط بیش از ${fa(MOST.parts)} شرط نمی‌گیرد.`;
  if (depth >= MOST.levels) return `گروه‌های شرط بیش از ${fa(MOST.levels)} لایه تو در تو نمی‌شوند.`;
  for (const part of parts) {
    const problem = part ? condProblem(part, fields, own, knows, depth + 1) : MALFORMED;
    if (problem) return problem;
  }
  return undefined;
}

/** A value with which fields of the kind can be compared. */
function fits(kind: FieldKind, value: unknown): boolean {
  if (typeof value === 'string') return valueType(kind) === 'text' && !!value.trim();
  return typeof value === valueType(kind) && (typeof value === 'boolean' || Number.isFinite(value));
}

function testProblem(
  { field: key, op, value }: Record<string, unknown>,
  fields: ByKey,
  own: string,
  knows: KnowsItem = () => true,
) {
  if (typeof key !== 'string' || !key) return 'فیلد شرط انتخاب نشده است.';
  const field = fields.get(key);
  if (!field) return `فیلد شرط («${key}») در این نوع نیست.`;
  const label = fieldLabel(field);
  const { kind } = field;
  if (key === own) return `شرط فیلد «${label}» نمی‌تواند به خود همان فیلد وابسته باشد.`;
  if (field.retired) return `فیلد «${label}» بازنشسته است و شرطی به آن وابسته نمی‌شود.`;
  if (kind === 'note') return `«${label}» فقط یک توضیح است و مقداری ندارد که شرط به آن وابسته شود.`;
  if (!isOp(op)) return `نوع مقایسه در شرط فیلد «${label}» انتخاب نشده است.`;
  if (!takesValue(op)) return undefined;
  if ((op === '>' || op === '<') && !isOrdered(kind))
    return `«بیشتر از» و «کمتر از» برای فیلد «${label}» معنا ندارد؛ فقط برای عدد، مبلغ، تاریخ و ساعت است.`;
  if (!valueType(kind)) return `برای فیلد «${label}» فقط «پر شده» و «خالی» را می‌توان شرط گذاشت.`;
  const isUnknown = (one: unknown) => !!field.list && !knows(field, String(one));
  const unknown = `مقداری که شرط از فیلد «${label}» می‌خواهد در فهرست آن نیست؛ آن را دوباره انتخاب کنید.`;
  if (op !== 'in') {
    if (!fits(kind, value)) return `مقدار شرط فیلد «${label}» را بنویسید.`;
    return isUnknown(value) ? unknown : undefined;
  }
  if (kind === 'yes_no') return `برای فیلد «${label}» «برابر با» را به کار ببرید.`;
  if (!Array.isArray(value) || value.length === 0)
    return `دست‌کم یک مقدار برای شرط فیلد «${label}» انتخاب کنید.`;
  if (value.length > MOST.values || !value.every((one) => fits(kind, one)))
    return `مقدار‌های شرط فیلد «${label}» معتبر نیست.`;
  return value.some(isUnknown) ? unknown : undefined;
}
