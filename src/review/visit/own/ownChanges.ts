import { isSame } from '@/core/newest';
import { liveFields, shownValues, type TypeSpec, type Values } from '@/records/definitions';
import { type Inputs, rawValues, typed } from '@/records/fields';

const answered = (spec: TypeSpec, raw: Inputs): Values => shownValues(spec, typed(spec, raw).values);

/** All the type's own fields as they stand, null where one is empty or hidden; nothing while none has changed. */
export function ownChanges(spec: TypeSpec | null, stored: Values, raw: Inputs): Values | undefined {
  if (!spec) return undefined;
  const now = answered(spec, raw);
  const before = answered(spec, rawValues(spec, stored));
  if (isSame(now, before)) return undefined;
  const keys = liveFields(spec).flatMap(({ kind, key }) => (kind === 'note' ? [] : key));
  return Object.fromEntries(keys.map((key) => [key, now[key] ?? null]));
}

/** The fields that the user has given another value, which is undefined for an emptied one. */
export function ownEdits(spec: TypeSpec, stored: Values, raw: Inputs): Values {
  const now = typed(spec, raw).values;
  const before = typed(spec, rawValues(spec, stored)).values;
  const keys = liveFields(spec).map(({ key }) => key);
  return Object.fromEntries(keys.flatMap((key) => (isSame(now[key], before[key]) ? [] : [[key, now[key]]])));
}

/** A user's inputs over a visit whose values somebody else has changed meanwhile: what he left alone follows it. */
export const inputsOver = (spec: TypeSpec, edits: Values, raw: Inputs, now: Values): Inputs => ({
  ...rawValues(spec, now),
  ...Object.fromEntries(Object.keys(edits).map((key) => [key, raw[key]])),
});
