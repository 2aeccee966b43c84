import {
  type FieldDef,
  fieldLabel,
  isFiles,
  liveFields,
  missingRequired,
  type TypeSpec,
  visibleFields,
} from '../definitions';
import { heldFiles } from './heldFiles';
import { typed } from './typed';
import type { FormIssue, Inputs } from './types';

type Spec = Pick<TypeSpec, 'fields'> | null | undefined;

interface Asked {
  /** Required fields must be filled by now. */
  need: boolean;
  /** The fields that are asked; without it, all that their conditions show. */
  shown?: ReadonlySet<string>;
  /** Those that may stay empty for now. */
  optional?: ReadonlySet<string>;
}

const verbOf = ({ kind }: FieldDef) => (kind === 'voice' ? 'ضبط' : isFiles(kind) ? 'پیوست' : 'پر');

/** What is wrong with the inputs, then what is missing, each in the order of the form. */
export function fieldIssues(spec: Spec, raw: Inputs, { need, shown, optional }: Asked): FormIssue[] {
  const { values, bad } = typed(spec, raw);
  const asked = shown ?? visibleFields(spec, values);
  const fields = liveFields(spec).filter(({ key }) => asked.has(key));
  const wrong = fields.flatMap(({ key }) => (bad[key] ? { key, text: bad[key] } : []));
  if (!need) return wrong;
  const missing = new Set(missingRequired(spec, values));
  const empty = fields.filter(({ key }) => missing.has(key) && !bad[key] && !optional?.has(key));
  return [
    ...wrong,
    ...empty.map((field) => ({ key: field.key, text: `«${fieldLabel(field)}» را ${verbOf(field)} کنید.` })),
  ];
}

/** Whether a field that is asked holds an upload. */
export function holdsAttachments(spec: Spec, raw: Inputs, shown?: ReadonlySet<string>): boolean {
  const asked = shown ?? visibleFields(spec, typed(spec, raw).values);
  return liveFields(spec).some(
    ({ key, kind }) => isFiles(kind) && asked.has(key) && heldFiles(raw[key]).length > 0,
  );
}
