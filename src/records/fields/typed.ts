import { CURRENCY, fa, num, rialOf, tomanOf } from '@/core/format';
import { splitRef } from '@/services/customers';
import {
  type FieldDef,
  type FieldKind,
  fieldLabel,
  isEmpty,
  isRecord,
  liveFields,
  ofKind,
  type TypeSpec,
  type Values,
} from '../definitions';
import { limitOf } from './files/limitOf';
import { attachmentIds } from './heldFiles';
import { NAMED } from './named';
import { readNumber } from './numbers';
import type { Inputs } from './types';
import { unreadDate } from './unreadDate';

interface Typed {
  /** Nothing when the field holds nothing. */
  value?: unknown;
  /** What is wrong with the input; it then has no value. */
  bad?: string;
}

function typedNumber(input: unknown, field: FieldDef): Typed {
  const { kind, whole, min, max } = field;
  const isMoney = kind === 'money';
  const bad = (what: string): Typed => ({ bad: `«${fieldLabel(field)}» ${what}.` });
  const bound = (value: number) => (isMoney ? `${num(tomanOf(value))} ${CURRENCY}` : fa(value));

  const read = readNumber(input);
  if (read === undefined) return {};
  if (read === null) return bad('باید عدد باشد');
  if ((isMoney || whole) && !Number.isInteger(read)) return bad('باید عدد بدون اعشار باشد');
  const value = isMoney ? rialOf(read) : read;
  if (isMoney && value < 0) return bad('نمی‌تواند منفی باشد');
  if (typeof min === 'number' && value < min) return bad(`نباید کمتر از ${bound(min)} باشد`);
  if (typeof max === 'number' && value > max) return bad(`نباید بیشتر از ${bound(max)} باشد`);
  return { value };
}

function customer(picked: unknown) {
  const ref = isRecord(picked) && typeof picked.id === 'string' ? splitRef(picked.id) : null;
  return ref ? { ctype: ref.ctype, cid: Number(ref.cid) } : undefined;
}

function person(picked: unknown) {
  const { id, label } = isRecord(picked) ? picked : {};
  if (typeof id !== 'string' || !id.startsWith(NAMED)) return customer(picked);
  return { name: label || id.slice(NAMED.length) };
}

const typedDate = (input: unknown, field: FieldDef): Typed =>
  unreadDate(input) === undefined
    ? { value: input }
    : { bad: `«${fieldLabel(field)}» را به شکل سال/ماه/روز بنویسید.` };

const files = (input: unknown): Typed => ({ value: attachmentIds(input) });

/** Said of a list that holds more than its field takes. */
const overfull = (value: unknown, field: FieldDef): string | undefined => {
  const most = limitOf(field, Number.POSITIVE_INFINITY);
  return Array.isArray(value) && value.length > most
    ? `«${fieldLabel(field)}» بیش از ${fa(most)} مورد نمی‌گیرد.`
    : undefined;
};

const plain = (input: unknown): Typed => ({ value: typeof input === 'string' ? input.trim() : input });

/** What the input of each kind means. */
const MEANINGS: Record<FieldKind, (input: unknown, field: FieldDef) => Typed> = {
  text: plain,
  long_text: plain,
  number: typedNumber,
  money: typedNumber,
  date: typedDate,
  time: plain,
  yes_no: plain,
  choice: plain,
  choices: plain,
  product: plain,
  products: plain,
  customer: (input) => ({ value: customer(input) }),
  customers: (input) => ({
    value: Array.isArray(input) ? input.flatMap((one) => person(one) ?? []) : undefined,
  }),
  person: plain,
  photo: files,
  file: files,
  voice: files,
  note: () => ({}),
};

/** What the inputs mean: the values to store, and what is wrong with the others. */
export function typed(
  spec: Pick<TypeSpec, 'fields'> | null | undefined,
  raw: Inputs,
): { values: Values; bad: Record<string, string> } {
  const values: Record<string, unknown> = {};
  const wrong: Record<string, string> = {};
  for (const field of liveFields(spec)) {
    const meaningOf = ofKind(MEANINGS, field.kind, plain);
    const { value, bad } = meaningOf(raw[field.key], field);
    const why = bad ?? overfull(value, field);
    if (why) wrong[field.key] = why;
    // a list that is too long is no empty one: other questions may depend on it
    if (!bad && !isEmpty(value)) values[field.key] = value;
  }
  return { values, bad: wrong };
}
