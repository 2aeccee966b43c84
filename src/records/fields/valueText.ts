import { CURRENCY, fa, jdate, num, tomanOf } from '@/core/format';
import { type Defs, type FieldDef, type FieldKind, isEmpty, listLabel, ofKind } from '../definitions';

type Read = (stored: unknown, field: FieldDef, defs: Defs | null | undefined) => string;

const listOf = (stored: unknown): unknown[] => (Array.isArray(stored) ? stored : [stored]);

const joined: Read = (stored) => listOf(stored).join('، ');

const named: Read = (stored, { list }, defs) =>
  listOf(stored)
    .map((key) => listLabel(defs, list, String(key)))
    .join('، ');

const counted =
  (what: string): Read =>
  (stored) =>
    `${fa(listOf(stored).length)} ${what}`;

const numeric =
  (text: (value: number) => string): Read =>
  (stored) =>
    typeof stored === 'number' ? text(stored) : '';

/** How people read what each kind holds. */
const TEXTS: Record<FieldKind, Read> = {
  text: joined,
  long_text: joined,
  number: numeric((value) => (Number.isInteger(value) ? num(value) : fa(value))),
  money: numeric((rials) => `${num(tomanOf(rials))} ${CURRENCY}`),
  date: (stored) => jdate(String(stored).slice(0, 10)),
  time: (stored) => fa(stored),
  yes_no: (stored) => (stored ? 'بله' : 'خیر'),
  choice: named,
  choices: named,
  product: joined,
  products: joined,
  customer: () => 'یک مشتری',
  customers: counted('مشتری'),
  person: joined,
  photo: counted('عکس'),
  file: counted('فایل'),
  voice: counted('پیام صوتی'),
  note: () => '',
};

/** A stored value as people read it; empty when there is none. */
export const valueText = (field: FieldDef, stored: unknown, defs: Defs | null | undefined): string =>
  isEmpty(stored) ? '' : ofKind(TEXTS, field.kind, joined)(stored, field, defs);
