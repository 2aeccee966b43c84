import { liveFields, shownValues, type TypeSpec, type Values } from '@/records/definitions';
import { type Inputs, rawValues, typed } from '@/records/fields';

const answered = (spec: TypeSpec, raw: Inputs): Values => shownValues(spec, typed(spec, raw).values);

/** All the type's own fields as they stand, null where one is empty or hidden; nothing while none has changed. */
export function ownChanges(spec: TypeSpec | null, stored: Values, raw: Inputs): Values | undefined {
  if (!spec) return undefined;
  const now = answered(spec, raw);
  const before = answered(spec, rawValues(spec, stored));
  if (JSON.stringify(now) === JSON.stringify(before)) return undefined;
  const keys = liveFields(spec).flatMap(({ kind, key }) => (kind === 'note' ? [] : key));
  return Object.fromEntries(keys.map((key) => [key, now[key] ?? null]));
}
