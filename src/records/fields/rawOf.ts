import { fa, tomanOf } from '@/core/format';
import { refOf } from '@/services/customers';
import {
  type FieldDef,
  type FieldKind,
  isRecord,
  liveFields,
  ofKind,
  type TypeSpec,
  type Values,
} from '../definitions';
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

function files(stored: unknown) {
  const held = heldFiles(stored);
  return held.length > 0 ? held : undefined;
}

const asStored = (stored: unknown) => stored;

/** What the input of each kind holds for a stored value; nothing for one that it couldn't show. */
const INPUTS: Record<FieldKind, (stored: unknown) => unknown> = {
  text: asStored,
  long_text: asStored,
  number: (stored) => (typeof stored === 'number' ? fa(stored) : undefined),
  money: (stored) => (typeof stored === 'number' ? String(Math.trunc(tomanOf(stored))) : undefined),
  date: asStored,
  time: asStored,
  yes_no: asStored,
  choice: asStored,
  choices: asStored,
  product: asStored,
  products: asStored,
  customer,
  customers: (stored) => (Array.isArray(stored) ? stored.flatMap((one) => person(one) ?? []) : undefined),
  person: asStored,
  photo: files,
  file: files,
  voice: files,
  note: asStored,
};

/** What a field's input holds for a stored value; nothing when there is none. */
export const rawOf = ({ kind }: FieldDef, stored: unknown): unknown =>
  stored === undefined || stored === null ? undefined : ofKind(INPUTS, kind, asStored)(stored);

/** The inputs of a form for stored values. */
export const rawValues = (spec: Pick<TypeSpec, 'fields'> | null | undefined, stored: Values): Inputs =>
  Object.fromEntries(
    liveFields(spec)
      .map((field) => [field.key, rawOf(field, stored[field.key])] as const)
      .filter(([, input]) => input !== undefined),
  );
