import { condFields } from '@/records/definitions/conditions';
import type { Condition, FieldDef } from '@/records/definitions/types';

type Given = Condition | null | undefined;

/** Whether a condition looks at a field. */
export const names = (condition: Given, key: string): boolean => condFields(condition).has(key);

/** The other fields whose conditions look at this one. */
export const dependents = (fields: readonly FieldDef[], key: string): FieldDef[] =>
  fields.filter((field) => field.key !== key && (names(field.show_if, key) || names(field.required_if, key)));

/** The fields that a condition of this one may look at. */
export const condTargets = (fields: readonly FieldDef[], own: string): FieldDef[] =>
  fields.filter(({ key, kind, retired }) => key !== own && !retired && kind !== 'note');

/** The condition without its tests of a field; none when nothing is left. */
export function stripField<C extends Given>(condition: C, key: string): C | null {
  if (!condition || !names(condition, key)) return condition;
  const name = 'all' in condition ? 'all' : 'any' in condition ? 'any' : undefined;
  if (!name) return null;
  const parts = (condition as Record<string, readonly Given[]>)[name] ?? [];
  const left = parts.map((part) => stripField(part, key)).filter(Boolean);
  return left.length > 0 ? { ...condition, [name]: left } : null;
}

/** The condition with other values where it compares this field; itself where it doesn't. */
export function withValues<C extends Given>(
  condition: C,
  key: string,
  change: (value: unknown) => unknown,
): C {
  if (!condition || !names(condition, key)) return condition;
  const name = 'all' in condition ? 'all' : 'any' in condition ? 'any' : undefined;
  const test = condition as Record<string, unknown>;
  if (name) {
    const parts = test[name] as readonly Given[];
    return { ...condition, [name]: parts.map((part) => withValues(part, key, change)) };
  }
  if (!('value' in test)) return condition;
  const { value } = test;
  return { ...condition, value: Array.isArray(value) ? value.map(change) : change(value) };
}
