import { isRecord } from '@/records/definitions/isRecord';
import type { FieldDef, StepEntry } from '@/records/definitions/types';
import type { StepSettingDef } from '../TypeCatalogue';
import { byKey, type DraftSpec } from './DraftSpec';
import { defOf, setSetting } from './settings';
import { type Catalogue, loadedEntry } from './steps';

/** A setting of a step that names fields. */
export interface FieldSetting {
  setting: StepSettingDef;
  /** Words for it in a sentence. */
  where: string;
  /** What it names, which may be no field at all. */
  named: readonly unknown[];
}

const listed = (value: unknown): unknown[] =>
  Array.isArray(value) ? value : value === undefined || value === null || value === '' ? [] : [value];

/** The settings by which a step reads or fills fields, as far as the type itself sets them. */
export function fieldSettings(entry: StepEntry, catalogue: Catalogue): FieldSetting[] {
  const def = defOf(catalogue, entry.step);
  return (def?.settings ?? [])
    .filter(({ kind }) => kind === 'field' || kind === 'fields')
    .map((setting) => ({
      setting,
      where: `«${setting.label}» در گام «${def?.label}»`,
      named: listed(entry.settings?.[setting.key]),
    }));
}

/** Whether a setting may name the field: its kind can have changed since it was chosen. */
export const isOffered = ({ kinds }: Pick<StepSettingDef, 'kinds'>, { kind, retired }: FieldDef): boolean =>
  !retired && (kinds.length === 0 || kinds.includes(kind));

/** Where steps name a field. */
export const stepRefs = (steps: readonly StepEntry[], catalogue: Catalogue, key: string): string[] =>
  steps.flatMap((entry) =>
    fieldSettings(entry, catalogue)
      .filter(({ named }) => named.includes(key))
      .map(({ where }) => where),
  );

/** Steps that are off show no settings, except for AI steps. */
export const hidesSettings = ({ step, on }: StepEntry): boolean => on === false && step !== 'llm';

/**
 * Takes fields that are gone, retired or of another kind by now off the steps that hide their settings: there nobody
 * could do it, and the type could never be saved again.
 */
export function withoutGoneFields(spec: DraftSpec, catalogue: Catalogue, loaded: DraftSpec): DraftSpec {
  const fields = byKey(spec.fields);
  const isGone = (setting: StepSettingDef) => (key: unknown) => {
    const field = typeof key === 'string' ? fields.get(key) : undefined;
    return !field || !isOffered(setting, field);
  };
  const steps = spec.steps.map((entry) => {
    if (!hidesSettings(entry)) return entry;
    return fieldSettings(entry, catalogue)
      .filter(({ setting, named }) => named.some(isGone(setting)))
      .reduce(
        (changed, { setting, named }) =>
          setSetting(
            changed,
            setting,
            setting.kind === 'field' ? null : named.filter((key) => !isGone(setting)(key)),
            loadedEntry(loaded, entry.id),
          ),
        entry,
      );
  });
  return steps.some((entry, at) => entry !== spec.steps[at]) ? { ...spec, steps } : spec;
}

/** Every field key that the settings of steps hold or a prompt cites, also of fields that are gone. */
export const keysInSteps = (steps: readonly StepEntry[] | null | undefined): string[] =>
  (steps ?? []).flatMap((entry) => keysIn(entry?.settings));

function keysIn(value: unknown): string[] {
  if (typeof value === 'string')
    return [value, ...[...value.matchAll(/\{field:(\w+)\}/g)].map(([, key = '']) => key)];
  if (Array.isArray(value)) return value.flatMap(keysIn);
  return isRecord(value) ? Object.values(value).flatMap(keysIn) : [];
}
