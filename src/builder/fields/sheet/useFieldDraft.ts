import { useState } from 'react';
import { rekind } from '@/builder/spec/fields';
import type { FieldKindDef } from '@/builder/TypeCatalogue';
import type { FieldDef, FieldKind } from '@/records/definitions';
import { type NumberName, numberTexts, putNumber } from './numberInputs';

/** One field while it is edited: nothing of it is in the form yet. */
export function useFieldDraft(given: FieldDef, kinds: readonly FieldKindDef[]) {
  const [held, setHeld] = useState(() => ({ field: given, texts: numberTexts(given), kindChanges: 0 }));
  return {
    ...held,
    isChanged: held.field !== given,
    put: (change: Partial<FieldDef>) =>
      setHeld((before) => ({ ...before, field: { ...before.field, ...change } })),
    replace: (change: (field: FieldDef) => FieldDef) =>
      setHeld((before) => ({ ...before, field: change(before.field) })),
    setText: (name: NumberName, text: string) =>
      setHeld((before) => ({
        ...before,
        field: putNumber(before.field, name, text),
        texts: { ...before.texts, [name]: text },
      })),
    setKind: (kind: FieldKind) =>
      setHeld((before) => {
        const field = rekind(before.field, kind, kinds);
        return { field, texts: numberTexts(field), kindChanges: before.kindChanges + 1 };
      }),
  };
}

export type FieldDraft = ReturnType<typeof useFieldDraft>;
