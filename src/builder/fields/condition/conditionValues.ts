import { rialOf, tomanOf } from '@/builder/spec/amounts';
import { parseJalali } from '@/core/dates';
import { fa, jdate } from '@/core/format';
import type { FieldDef, FieldKind } from '@/records/definitions';
import { readNumber } from '@/records/fields';
import { normHM } from '@/records/form/event-set/clock';

// What is compared with a field, between the text of its input and what is stored.

/** Nothing for a text that can't be read. */
function readPiece(kind: FieldKind, text: string): unknown {
  switch (kind) {
    case 'number':
      return readNumber(text) ?? undefined;
    case 'money': {
      const tomans = readNumber(text);
      return typeof tomans === 'number' ? rialOf(tomans) : undefined;
    }
    case 'date':
      return parseJalali(text) || undefined;
    case 'time':
      return normHM(text) || undefined;
    default:
      return text.trim() || undefined;
  }
}

export function readValue(kind: FieldKind, text: string, many: boolean): unknown {
  if (!many) return readPiece(kind, text);
  const pieces = text
    .split(/[،,]/)
    .map((piece) => piece.trim())
    .filter(Boolean);
  const values = pieces.map((piece) => readPiece(kind, piece));
  return values.length > 0 && !values.includes(undefined) ? values : undefined;
}

export function writeValue({ kind }: Pick<FieldDef, 'kind'>, value: unknown): string {
  if (Array.isArray(value)) return value.map((one) => writeValue({ kind }, one)).join('، ');
  if (typeof value === 'number') return fa(kind === 'money' ? tomanOf(value) : value);
  if (typeof value !== 'string') return '';
  if (kind === 'date') return jdate(value);
  return kind === 'time' ? fa(value) : value;
}
