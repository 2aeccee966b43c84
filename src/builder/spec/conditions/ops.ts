import type { FieldKind } from '@/records/definitions/kinds';
import type { Op } from '@/records/definitions/types';

type ValueType = 'number' | 'boolean' | 'text';

interface Compared {
  with: ValueType;
  /** Its values come before or after one another, by their size or in time. */
  order?: 'size' | 'time';
}

const TEXT: Compared = { with: 'text' };
const SIZE: Compared = { with: 'number', order: 'size' };
const MOMENT: Compared = { with: 'text', order: 'time' };

/** What a condition compares the fields of each kind with. Those without can only be filled or empty. */
const COMPARED: Record<FieldKind, Compared | undefined> = {
  text: TEXT,
  long_text: TEXT,
  number: SIZE,
  money: SIZE,
  date: MOMENT,
  time: MOMENT,
  yes_no: { with: 'boolean' },
  choice: TEXT,
  choices: TEXT,
  product: TEXT,
  products: TEXT,
  customer: undefined,
  customers: undefined,
  person: undefined,
  photo: undefined,
  file: undefined,
  voice: undefined,
  note: undefined,
};

export const valueType = (kind: FieldKind): ValueType | undefined => COMPARED[kind]?.with;

/** Kinds whose values have an order. */
export const isOrdered = (kind: FieldKind): boolean => COMPARED[kind]?.order !== undefined;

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
  const isTime = COMPARED[kind]?.order === 'time';
  if (isTime && op === '>') return 'پس از';
  if (isTime && op === '<') return 'پیش از';
  return WORDS[op];
}

export const isOp = (op: unknown): op is Op => typeof op === 'string' && Object.hasOwn(WORDS, op);

export const takesValue = (op: Op | null | undefined): boolean => !!op && op !== 'filled' && op !== 'empty';
