import { fa } from '@/core/format';
import { refOf } from '@/services/customers';
import { type FieldDef, isRecord, liveFields, type TypeSpec, type Values } from '../definitions';
import { heldFiles } from './heldFiles';
import { NAMED } from './named';
import type { Inputs, PickedPerson } from './types';

function customer(stored: unknown): PickedPerson | undefined {
  const { ctype, cid } = isRecord(stored) ? stored : {};
  const isPicked = typeof ctype === 'string' && (typeof cid === 'number' || typeof cid === 'string');
  return isPicked ? { id: refOf(ctype, cid), label: '' } : undefined;
}

function person(stored: unknown): PickedPerson | undefined {
  const name = isRecord(stored) && stored.name;
  return typeof name === 'string' && name ? { id: `${NAMED}${name}`, label: name } : customer(stored);
}

/** What a field's input holds for a stored value; nothing when there is none, or none that it could show. */
export function rawOf({ kind }: FieldDef, stored: unknown): unknown {
  if (stored === undefined || stored === null) return undefined;
  switch (kind) {
    case 'money':
      return typeof stored === 'number' ? String(Math.trunc(stored / 10)) : undefined;
    case 'number':
      return typeof stored === 'number' ? fa(stored) : undefined;
    case 'customer':
      return customer(stored);
    case 'customers':
      return Array.isArray(stored) ? stored.flatMap((one) => person(one) ?? []) : undefined;
    case 'photo':
    case 'file':
    case 'voice': {
      const files = heldFiles(stored);
      return files.length ? files : undefined;
    }
    default:
      return stored;
  }
}

/** The inputs of a form for stored values. */
export const rawValues = (spec: Pick<TypeSpec, 'fields'> | null | undefined, stored: Values): Inputs =>
  Object.fromEntries(
    liveFields(spec)
      .map((field) => [field.key, rawOf(field, stored[field.key])] as const)
      .filter(([, input]) => input !== undefined),
  );
