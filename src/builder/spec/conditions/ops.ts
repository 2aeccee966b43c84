import type { FieldKind } from '@/records/definitions/kinds';
import type { Op } from '@/records/definitions/types';

type ValueType = 'number' | 'boolean' | 'text';

/** What a condition compares the fields of a kind with. The others can only be filled or empty. */
const VALUE_TYPES: Partial<Record<FieldKind, ValueType>> = {
  number: 'number',
  money: 'number',
  yes_no: 'boolean',
  text: 'text',
  long_text: 'text',
  date: 'text',
  time: 'text',
  choice: 'text',
  choices: 'text',
  product: 'text',
  products: 'text',
};

export const valueType = (kind: FieldKind): ValueType | undefined => VALUE_TYPES[kind];

/** Kinds whose values have an order. */
export const isOrdered = (kind: FieldKind): boolean => ['number', 'money', 'date', 'time'].includes(kind);

/** How fields of a kind can be tested; a new test takes the first. */
export function opsFor(kind: FieldKind): readonly Op[] {
  if (kind === 'note') return [];
  if (isOrdered(kind)) return ['=', '≠', 'in', '>', '<', 'filled', 'empty'];
  const type = valueType(kind);
  if (!type) return ['filled', 'empty'];
  return type === 'boolean' ? ['=', '≠', 'filled', 'empty'] : ['=', '≠', 'in', 'filled', 'empty'];
}

const WORDS: Record<Op, string> = {
  '=': 'برابر است با',
  '≠': 'برابر نیست با',
  in: 'یکی از',
  '>': 'بیشتر از',
  '<': 'کمتر از',
  filled: 'پر شده باشد',
  empty: 'خالی باشد',
};

export function opWord(op: Op, kind: FieldKind): string {
  const isTime = kind === 'date' || kind === 'time';
  if (isTime && op === '>') return 'پس از';
  if (isTime && op === '<') return 'پیش از';
  return WORDS[op];
}

export const isOp = (op: unknown): op is Op => typeof op === 'string' && Object.hasOwn(WORDS, op);

export const takesValue = (op: Op | null | undefined): boolean => !!op && op !== 'filled' && op !== 'empty';
