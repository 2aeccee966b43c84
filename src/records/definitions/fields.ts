import { holds, isEmpty } from './conditions';
import { isRecord } from './isRecord';
import type { FieldDef, TypeSpec, Values } from './types';

type Spec = Pick<TypeSpec, 'fields'> | null | undefined;

export const liveFields = (spec: Spec): FieldDef[] =>
  (spec?.fields ?? []).filter((field) => isRecord(field) && !field.retired);

export const ownFields = (spec: Spec): FieldDef[] => liveFields(spec).filter(({ fixed }) => !fixed);

export const fixedFields = (spec: Spec): FieldDef[] => liveFields(spec).filter(({ fixed }) => fixed);

export const fieldLabel = ({ label, key }: FieldDef): string => label || key;

/**
 * What fields hold when they are first asked, as stored. One that was asked before stays as it was left, also when that
 * is empty.
 */
export const firstValues = (spec: Spec, wasAsked: (field: FieldDef) => boolean = () => false): Values =>
  Object.fromEntries(
    liveFields(spec)
      .filter((field) => !wasAsked(field))
      .map((field) => [field.key, field.default]),
  );

const without = (values: Values, hidden: ReadonlySet<string>): Values =>
  Object.fromEntries(Object.entries(values).filter(([key]) => !hidden.has(key)));

const isSame = (a: ReadonlySet<string>, b: ReadonlySet<string>) =>
  a.size === b.size && [...a].every((key) => b.has(key));

/** Which fields show, and what they hold. A hidden field counts as empty in the conditions of the others. */
function settle(spec: Spec, given: unknown): { shown: Set<string>; values: Values } {
  const fields = liveFields(spec);
  const all: Values = isRecord(given) ? given : {};
  const shownFor = (values: Values) =>
    new Set(fields.filter(({ show_if }) => holds(show_if, values)).map(({ key }) => key));
  const hiddenBeside = (shown: Set<string>) =>
    new Set(fields.map(({ key }) => key).filter((key) => !shown.has(key)));

  // Each pass begins with all that was given: a field that a hidden one kept away comes back with its value.
  let values = all;
  let shown = shownFor(values);
  for (let pass = 0; pass < fields.length; pass++) {
    values = without(all, hiddenBeside(shown));
    const next = shownFor(values);
    if (isSame(next, shown)) return { shown, values };
    shown = next;
  }
  // Conditions in a circle never settle so: there a value that is hidden once is gone.
  for (values = all; ; ) {
    shown = shownFor(values);
    const left = without(values, hiddenBeside(shown));
    if (Object.keys(left).length === Object.keys(values).length) return { shown, values };
    values = left;
  }
}

/** The keys of the fields that show for these values. */
export const visibleFields = (spec: Spec, values: unknown): Set<string> => settle(spec, values).shown;

/** The values without those of hidden fields. */
export const shownValues = (spec: Spec, values: unknown): Values => settle(spec, values).values;

/** Whether a field must hold something, given what the others hold. */
export const isRequired = ({ kind, required, required_if }: FieldDef, values: Values): boolean =>
  kind !== 'note' && (!!required || (!!required_if && holds(required_if, values)));

/** The keys of the fields that show, must hold something and don't. */
export function missingRequired(spec: Spec, given: unknown): string[] {
  const { shown, values } = settle(spec, given);
  return liveFields(spec)
    .filter((field) => shown.has(field.key) && isEmpty(values[field.key]) && isRequired(field, values))
    .map(({ key }) => key);
}
