import type { Defs, FieldDef, Values } from '@/records/definitions';
import { type Inputs, rawOf, typed, valueText } from '@/records/fields';

interface OwnProposal {
  /** For the field's input. */
  input: unknown;
  text: string;
}

/** What an input stands for, however it was written. */
const meaning = (field: FieldDef, input: unknown) =>
  JSON.stringify(typed({ fields: [field] }, { [field.key]: input }).values[field.key] ?? null);

/** What the AI would write into one of the type's own fields; null when that is there already, or can't be. */
export function ownProposal(
  field: FieldDef,
  own: Inputs,
  proposed: Values,
  defs: Defs | undefined,
): OwnProposal | null {
  const stored = Object.hasOwn(proposed, field.key) ? proposed[field.key] : undefined;
  const input = rawOf(field, stored);
  const text = valueText(field, stored, defs);
  if (input === undefined || !text || meaning(field, input) === meaning(field, own[field.key])) return null;
  return { input, text };
}
