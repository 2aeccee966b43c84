import { useEffect, useState } from 'react';
import type { FieldDef } from '@/records/definitions';
import type { ChangeInput, Inputs } from '@/records/fields';
import { isSameValue } from '../spec/stable';

/**
 * What was typed into a field means nothing once the field is of another kind, and can break its new input. Gives the
 * inputs without that, and takes it out of the form.
 */
export function useKindChanges(
  fields: readonly FieldDef[],
  raw: Inputs,
  changeOf: (key: string) => ChangeInput,
): Inputs {
  const kinds: Readonly<Record<string, string>> = Object.fromEntries(
    fields.map(({ key, kind }) => [key, kind]),
  );
  const [typedAs, setTypedAs] = useState(kinds);
  const isOld = (key: string) => Object.hasOwn(typedAs, key) && typedAs[key] !== kinds[key];

  useEffect(() => {
    if (isSameValue(typedAs, kinds)) return;
    for (const key of Object.keys(typedAs)) if (typedAs[key] !== kinds[key]) changeOf(key)(undefined);
    setTypedAs(kinds);
  });

  return Object.keys(raw).some(isOld)
    ? Object.fromEntries(Object.entries(raw).filter(([key]) => !isOld(key)))
    : raw;
}
