import { useState } from 'react';
import { isSame } from './layOver';

export interface Typed<Form> {
  /** What is read, with what was typed over it. */
  form: Form;
  /** The typed fields that differ from what is read; none once they are saved. */
  changed: Partial<Form>;
  isChanged: boolean;
  /** What stood in the typed fields when their user began them. */
  known: Partial<Form>;
  /** `known`: what stood there, for changes that were begun before the phone had ended the app. */
  set: (part: Partial<Form>, known?: Partial<Form>) => void;
  forget: () => void;
}

interface Fields<Form> {
  mine: Partial<Form>;
  known: Partial<Form>;
}

const pick = <Form extends object>(from: Partial<Form>, fields: readonly (keyof Form)[]) =>
  Object.fromEntries(fields.map((field) => [field, from[field]])) as Partial<Form>;

/**
 * For a form that follows what is `read`: a colleague's change shows at once where nothing was typed, and takes away
 * nothing that was. `same` tells whether two values of a field mean the same.
 */
export function useTyped<Form extends object>(
  read: Form,
  same: (one: unknown, two: unknown) => boolean = isSame,
): Typed<Form> {
  const [{ mine, known }, setFields] = useState<Fields<Form>>({ mine: {}, known: {} });
  const [last, setLast] = useState(read);
  const differing = (from: Form) =>
    (Object.keys(mine) as (keyof Form)[]).filter((field) => !same(mine[field], from[field]));
  const changed = differing(read);
  if (!isSame(read, last)) {
    setLast(read);
    // what was saved, or taken back by its user, follows again
    const left = differing(last).filter((field) => changed.includes(field));
    setFields({ mine: pick(mine, left), known: pick(known, left) });
  }
  return {
    form: { ...read, ...mine },
    changed: pick(mine, changed),
    isChanged: changed.length > 0,
    known,
    set: (part, before = pick(read, Object.keys(part) as (keyof Form)[])) =>
      setFields((now) => ({ mine: { ...now.mine, ...part }, known: { ...before, ...now.known } })),
    forget: () => setFields({ mine: {}, known: {} }),
  };
}
