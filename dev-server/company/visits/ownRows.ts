/*
 * Writes the values of a type's own fields as rows of readable text, and finds a record type by
 * its code. `ownRows` chooses the fields and treats each value as a list; `written` turns one
 * element into text by the field's kind, looking up lists, customers, people and files in the
 * company.
 */
import { CURRENCY, fa, jdate, num, tomanOf } from '@/core/format';
import { listLabel } from '@/records/definitions/lists';
import type { FieldDef, RecordType } from '@/records/definitions/types';
import type { OwnFieldRow } from '@/records/looks';
import type { Company } from '../company';
import { customerOf, titleOf } from '../customers/customers';

/** The newest version of a type, retired ones included. */
export const typeBy = ({ definitions }: Company, code: string): RecordType | undefined =>
  definitions.published.findLast((type) => type.code === code);

/** A type as badges need it. */
export const lookOf = ({ code, base, name, icon, colour }: RecordType) => ({
  code,
  base,
  name,
  icon,
  colour,
});

/** What a record holds in its type's own fields, written out; empty ones are left out. */
export function ownRows(company: Company, type: RecordType, values: Record<string, unknown>): OwnFieldRow[] {
  // Only null and undefined count as empty. False and 0 stay, so a "no" still gets its row.
  return type.spec.fields
    .filter(({ key, fixed, kind }) => !fixed && kind !== 'note' && (values[key] ?? null) !== null)
    .map((field) => {
      const value = values[field.key];
      // A single value becomes a list of one, so both go the same way: two choices give two labels
      // with «، » between them.
      const all = Array.isArray(value) ? value : [value];
      // False for other kinds, and the row then gets no `files` at all. A clip whose file is gone
      // is left out.
      const clips = field.kind === 'voice' && all.flatMap((id) => company.files.get(id)?.about ?? []);
      return {
        key: field.key,
        label: field.label || field.key,
        text: all.map((one) => written(company, field, one)).join('، '),
        value,
        in_card: field.in_card,
        kind: field.kind,
        ...(clips && { files: clips.map(({ id, url }) => ({ id, url, transcript: '' })) }),
      };
    });
}

/**
 * Gets one element at a time, which is why `choice` and `choices`, or `customer` and `customers`,
 * can share a case.
 */
function written(company: Company, { kind, list }: FieldDef, value: unknown): string {
  switch (kind) {
    case 'money':
      return `${num(tomanOf(Number(value)))} ${CURRENCY}`;
    case 'number':
      return fa(value);
    case 'date':
      return jdate(String(value));
    case 'yes_no':
      return value ? 'بله' : 'خیر';
    case 'choice':
    case 'choices':
      return listLabel({ ...company.definitions, types: [] }, list, String(value));
    case 'customer':
    case 'customers': {
      // Not a bare id: type and number together tell which customer it is.
      const picked = value as { ctype: string; cid: number; name?: string };
      const customer = customerOf(company, picked);
      // A customer who isn't found keeps the name that was saved with the value, if there is one.
      return customer ? titleOf(customer) : (picked.name ?? '');
    }
    case 'person':
      return company.people.find(({ id }) => id === value)?.name ?? '';
    case 'photo':
    case 'file':
    case 'voice':
      // A file that is no longer there gives empty text instead of an error.
      return company.files.get(Number(value))?.about.name ?? '';
    default:
      return String(value);
  }
}
