import type { StepEntry } from '@/records/definitions/types';
import type { StepDef, StepSettingDef } from '../TypeCatalogue';
import { isSameValue } from './stable';

type Setting = Pick<StepSettingDef, 'key' | 'default'>;

const has = (entry: StepEntry | undefined, key: string) => Object.hasOwn(entry?.settings ?? {}, key);

/** What holds for a setting: what the type says, or else the catalogue. */
export const settingValue = (entry: StepEntry, { key, default: usual }: Setting): unknown =>
  has(entry, key) ? entry.settings?.[key] : usual;

/** What the type says is written down as it was loaded; the default isn't, where nothing was before. */
export function setSetting(
  entry: StepEntry,
  { key, default: usual }: Setting,
  value: unknown,
  loaded: StepEntry | undefined,
): StepEntry {
  const { [key]: _, ...others } = entry.settings ?? {};
  const before = loaded?.settings?.[key];
  if (has(loaded, key))
    return { ...entry, settings: { ...others, [key]: isSameValue(value, before) ? before : value } };
  if (loaded && isSameValue(value, usual)) return { ...entry, settings: others };
  return { ...entry, settings: { ...others, [key]: value } };
}

export function setOn(entry: StepEntry, on: boolean, loaded: StepEntry | undefined): StepEntry {
  const { on: _, ...plain } = entry;
  return on && loaded && !('on' in loaded) ? plain : { ...entry, on };
}

/** All that holds for a step of a type. */
export const effectiveSettings = (
  entry: StepEntry,
  def: StepDef | undefined,
): Readonly<Record<string, unknown>> => ({
  ...Object.fromEntries((def?.settings ?? []).map((setting) => [setting.key, setting.default])),
  ...entry.settings,
});

export const defOf = (catalogue: readonly StepDef[], code: string): StepDef | undefined =>
  catalogue.find((def) => def.code === code);

/** The setting as the catalogue has it; without it, nothing is its default. */
export const settingOf = (catalogue: readonly StepDef[], code: string, key: string): Setting =>
  defOf(catalogue, code)?.settings.find((setting) => setting.key === key) ?? { key, default: undefined };
