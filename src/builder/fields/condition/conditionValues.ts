import { parseJalali } from '@/core/dates';
import { fa, jdate, rialOf, tomanOf } from '@/core/format';
import { type FieldDef, type FieldKind, ofKind } from '@/records/definitions';
import { readNumber } from '@/records/fields';
import { normHM } from '@/records/form/event-set/clock';

// What is compared with a field, between the text of its input and what is stored.

interface Piece {
  /** Nothing for a text that can't be read. */
  read: (text: string) => unknown;
  write: (value: string | number) => string;
}

const plain: Piece = {
  read: (text) => text.trim() || undefined,
  write: (value) => (typeof value === 'number' ? fa(value) : value),
};

/** What is typed to compare with one value of each kind. */
const PIECES: Record<FieldKind, Piece> = {
  text: plain,
  long_text: plain,
  number: { read: (text) => readNumber(text) ?? undefined, write: plain.write },
  money: {
    read(text) {
      const tomans = readNumber(text);
      return typeof tomans === 'number' ? rialOf(tomans) : undefined;
    },
    write: (value) => (typeof value === 'number' ? fa(tomanOf(value)) : value),
  },
  date: { read: (text) => parseJalali(text) || undefined, write: (value) => jdate(String(value)) },
  time: { read: (text) => normHM(text) || undefined, write: fa },
  yes_no: plain,
  choice: plain,
  choices: plain,
  product: plain,
  products: plain,
  customer: plain,
  customers: plain,
  person: plain,
  photo: plain,
  file: plain,
  voice: plain,
  note: plain,
};

export function readValue(kind: FieldKind, text: string, many: boolean): unknown {
  const { read } = ofKind(PIECES, kind, plain);
  if (!many) return read(text);
  const pieces = text
    .split(/[،,]/)
    .map((piece) => piece.trim())
    .filter(Boolean);
  const values = pieces.map(read);
  return values.length > 0 && !values.includes(undefined) ? values : undefined;
}

export function writeValue({ kind }: Pick<FieldDef, 'kind'>, value: unknown): string {
  if (Array.isArray(value)) return value.map((one) => writeValue({ kind }, one)).join('، ');
  const isPiece = typeof value === 'number' || typeof value === 'string';
  return isPiece ? ofKind(PIECES, kind, plain).write(value) : '';
}
