import { rialOf, tomanOf } from '@/core/format';
import type { FieldKind } from '@/records/definitions/kinds';
import { fieldStage, type Stage } from '@/records/definitions/stages';
import type { FieldDef } from '@/records/definitions/types';
import type { FieldKindDef } from '../TypeCatalogue';
import { stripField, withValues } from './conditions/references';
import type { DraftSpec } from './DraftSpec';
import { isSameValue } from './stable';

const OPTIONAL = [
  'help',
  'required',
  'show_if',
  'required_if',
  'default',
  'list',
  'ai_hint',
  'retired',
  'in_card',
  'whole',
  'min',
  'max',
  'stage',
  'free',
];

const isBlank = (name: string, value: unknown) =>
  value === undefined || value === null || value === '' || (value === false && name !== 'default');

/** Without what says nothing. */
export const canonField = (field: FieldDef): FieldDef =>
  Object.fromEntries(
    Object.entries(field).filter(([name, value]) => !OPTIONAL.includes(name) || !isBlank(name, value)),
  ) as unknown as FieldDef;

/** The same, but what the loaded field held blank stays as it was: an untouched field is the loaded one. */
export function tidyField(field: FieldDef, loaded: FieldDef | undefined): FieldDef {
  const tidy = canonField(field);
  const blanks = Object.entries(loaded ?? {}).filter(
    ([name, value]) => OPTIONAL.includes(name) && isBlank(name, value) && !Object.hasOwn(tidy, name),
  );
  return { ...tidy, ...Object.fromEntries(blanks) };
}

export const fieldChanged = (field: FieldDef, loaded: FieldDef | undefined): boolean =>
  !loaded || !isSameValue(canonField(field), canonField(loaded));

/** A key that comes after all of these. */
export const nextKey = (keys: Iterable<string>): string =>
  `f${1 + Math.max(0, ...[...keys].map((key) => Number(/^f(\d+)$/.exec(key)?.[1] ?? 0)))}`;

/** Moves a field among those that are asked; retired ones keep their places. */
export function placeField(fields: readonly FieldDef[], key: string, position: number): readonly FieldDef[] {
  const active = fields.filter(({ retired }) => !retired);
  const from = active.findIndex((field) => field.key === key);
  const to = Math.max(0, Math.min(position, active.length - 1));
  if (from < 0 || from === to) return fields;
  active.splice(to, 0, ...active.splice(from, 1));
  return fields.map((field) => (field.retired ? field : (active.shift() ?? field)));
}

/** The other fields no longer look at this one. */
const withoutTests = (fields: readonly FieldDef[], key: string): FieldDef[] =>
  fields.map((field) => {
    const show_if = stripField(field.show_if, key);
    const required_if = stripField(field.required_if, key);
    const isTouched = show_if !== field.show_if || required_if !== field.required_if;
    return isTouched && field.key !== key ? tidyField({ ...field, show_if, required_if }, field) : field;
  });

export const dropField = (spec: DraftSpec, key: string): DraftSpec => ({
  ...spec,
  fields: withoutTests(
    spec.fields.filter((field) => field.key !== key),
    key,
  ),
});

export function setRetired(
  spec: DraftSpec,
  key: string,
  retired: boolean,
  loaded: FieldDef | undefined,
): DraftSpec {
  const fields = spec.fields.map((field) =>
    field.key === key ? tidyField({ ...field, retired }, loaded) : field,
  );
  return { ...spec, fields: retired ? withoutTests(fields, key) : fields };
}

/** A number that is typed for one kind, as it is stored for another: it shows the same to whoever typed it. */
const restated = (value: number, from: FieldKind, to: FieldKind): number => {
  if ((from === 'money') === (to === 'money')) return value;
  return to === 'money' ? rialOf(value) : tomanOf(value);
};

/** The field as one of another kind, with what both kinds have. */
export function rekind(field: FieldDef, kind: FieldKind, kinds: readonly FieldKindDef[]): FieldDef {
  const def = kinds.find((one) => one.kind === kind);
  const gone = new Set<string>(
    (['min', 'max', 'whole', 'free'] as const).filter((name) => !def?.settings.includes(name)),
  );
  gone.add('default');
  if (!def?.listed) gone.add('list');
  if (kind === 'note') for (const name of ['required', 'required_if', 'in_card']) gone.add(name);
  const left = Object.entries(field)
    .filter(([name]) => !gone.has(name))
    .map(([name, value]) => [
      name,
      (name === 'min' || name === 'max') && typeof value === 'number'
        ? restated(value, field.kind, kind)
        : value,
    ]);
  return { ...(Object.fromEntries(left) as unknown as FieldDef), kind };
}

/** Puts an edited field in the place of the old one, or at the end. What others compare with it goes by its new kind. */
export function putField(spec: DraftSpec, field: FieldDef): DraftSpec {
  const { key, kind } = field;
  const before = spec.fields.find((other) => other.key === key);
  if (!before) return { ...spec, fields: [...spec.fields, field] };
  const change = (value: unknown) => (typeof value === 'number' ? restated(value, before.kind, kind) : value);
  const isRestated = (before.kind === 'money') !== (kind === 'money');
  return {
    ...spec,
    fields: spec.fields.map((other) => {
      if (other.key === key) return field;
      if (!isRestated) return other;
      const show_if = withValues(other.show_if, key, change);
      const required_if = withValues(other.required_if, key, change);
      return show_if === other.show_if && required_if === other.required_if
        ? other
        : { ...other, ...(show_if && { show_if }), ...(required_if && { required_if }) };
    }),
  };
}

/** A stage that the field would have anyway isn't written down where it wasn't before. */
export function withStage(field: FieldDef, stage: Stage, loaded: FieldDef | undefined): FieldDef {
  const { stage: _, ...plain } = field;
  return loaded && !loaded.stage && fieldStage(plain) === stage ? plain : { ...field, stage };
}

/** Fields that are known before an event is held: an approval can go by them. */
export const measureFields = (spec: Pick<DraftSpec, 'fields'>, kind: FieldKind): FieldDef[] =>
  spec.fields.filter((field) => field.kind === kind && !field.retired && fieldStage(field) === 'plan');
