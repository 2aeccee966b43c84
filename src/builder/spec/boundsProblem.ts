import { fa, tomanOf } from '@/core/format';
import { FIELD_KINDS, isNumeric } from '@/records/definitions/kinds';
import type { FieldDef } from '@/records/definitions/types';
import { limitOf } from '@/records/fields/files/limitOf';

/** How much of its bounds a default takes up: an amount as it is, a text by its length, a choice of several by their number. */
function sizeOf(value: unknown, isNumber: boolean): number | undefined {
  if (isNumber) return typeof value === 'number' ? value : undefined;
  return typeof value === 'string' || Array.isArray(value) ? value.length : undefined;
}

/** Bounds that nothing fits, or not what the form itself begins with: every rep would be stuck. */
export function boundsProblem(field: FieldDef): string | undefined {
  const { kind, min, default: start } = field;
  const isNumber = isNumeric(kind);
  // of files and other lists, a form with a limit of 0 takes as many as without one
  const max = FIELD_KINDS[kind]?.many ? limitOf(field, Number.POSITIVE_INFINITY) : field.max;
  if (!isNumber && typeof max === 'number' && max < 1) return 'بیشترین طول باید دست‌کم ۱ باشد، یا خالی.';
  const size = sizeOf(start, isNumber);
  if (size === undefined) return undefined;
  const shown = (bound: number) => fa(kind === 'money' ? tomanOf(bound) : bound);
  if (isNumber && typeof min === 'number' && size < min) return `پیش‌فرض از کمترین (${shown(min)}) کمتر است.`;
  if (typeof max === 'number' && size > max) return `پیش‌فرض از بیشترین (${shown(max)}) بیشتر است.`;
  return undefined;
}
