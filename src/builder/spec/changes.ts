import type { StepEntry } from '@/records/definitions/types';
import type { DraftSpec } from './DraftSpec';
import { canonField } from './fields';
import { defOf, effectiveSettings } from './settings';
import { stable } from './stable';
import type { Catalogue } from './steps';

function canonEntry(entry: StepEntry, catalogue: Catalogue) {
  const settings = effectiveSettings(entry, defOf(catalogue, entry.step));
  return {
    id: entry.id,
    step: entry.step,
    on: entry.on === false ? false : undefined,
    settings: Object.keys(settings).length > 0 ? settings : undefined,
  };
}

/** A text that is the same for two definitions that mean the same. */
export const canonSpec = (spec: DraftSpec, catalogue: Catalogue): string =>
  stable({
    ...spec,
    fields: spec.fields.map(canonField),
    steps: spec.steps.map((entry) => canonEntry(entry, catalogue)),
  });

export const isDirty = (draft: DraftSpec, loaded: DraftSpec, catalogue: Catalogue): boolean =>
  draft !== loaded && canonSpec(draft, catalogue) !== canonSpec(loaded, catalogue);
