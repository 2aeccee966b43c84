import { useState } from 'react';
import { type FieldNames, useNewest } from '@/core/newest';
import { fieldLabel, liveFields, type TypeSpec, useDefs, type Values } from '../definitions';
import { type Inputs, rawValues, typed, valueText } from '../fields';

const NOTHING: Inputs = {};

/**
 * For before a record's fields go out: throws where somebody else has given one of the `edits` another value as well, and
 * names that; a second save then sends the user's own (see `useNewest`). `known` is what stood in the inputs when he began
 * with them, where they follow the record.
 */
export function useFieldNews(
  spec: TypeSpec | null | undefined,
  stored: Values,
  who?: string,
): (edits: Values, now: Values, known?: Inputs) => void {
  const defs = useDefs();
  const [begun] = useState(stored);
  const names: FieldNames<Values> = Object.fromEntries(
    liveFields(spec).map((field) => [
      field.key,
      (value: unknown) => `${fieldLabel(field)}: ${valueText(field, value, defs) || '—'}`,
    ]),
  );
  const lay = useNewest<Values>(begun, names, undefined, who);
  // an input may show less than is stored: all are compared as they come out of their inputs
  const valuesOf = (raw: Inputs) => typed(spec, raw).values;
  return (edits, now, known = NOTHING) => {
    const before = valuesOf({ ...rawValues(spec, begun), ...known });
    const keys = Object.keys(edits);
    lay(
      Object.fromEntries(keys.map((key) => [key, edits[key] ?? undefined])),
      valuesOf(rawValues(spec, now)),
      Object.fromEntries(keys.map((key) => [key, before[key]])),
    );
  };
}
