import { findStep } from '@/records/definitions/steps';
import type { StepEntry } from '@/records/definitions/types';
import type { StepDef } from '../TypeCatalogue';
import type { DraftSpec } from './DraftSpec';
import { defOf, effectiveSettings, setOn, setSetting, settingOf } from './settings';
import { isSameValue } from './stable';
import { STAGES } from './stages';

export type Catalogue = readonly StepDef[];
type Settings = Readonly<Record<string, unknown>>;
type Steps = Pick<DraftSpec, 'steps'>;

/** What holds for a step that is on; nothing when it is off. */
export function stepOn(spec: Steps, code: string, catalogue: Catalogue): Settings | undefined {
  const entry = findStep(spec, code);
  return entry && effectiveSettings(entry, defOf(catalogue, code));
}

export const approvalFirst = (spec: Steps): boolean => !!findStep(spec, 'approval_before');

export const loadedEntry = (loaded: Steps, id: string): StepEntry | undefined =>
  loaded.steps.find((entry) => entry.id === id);

/** Changes one entry, found by its id. */
export const changeEntry = (
  spec: DraftSpec,
  id: string,
  change: (entry: StepEntry) => StepEntry,
): DraftSpec => ({ ...spec, steps: spec.steps.map((entry) => (entry.id === id ? change(entry) : entry)) });

function freeId(steps: readonly StepEntry[], code: string): string {
  const taken = new Set(steps.map(({ id }) => id));
  if (!taken.has(code)) return code;
  let number = 2;
  while (taken.has(`${code}_${number}`)) number += 1;
  return `${code}_${number}`;
}

const EVENT_ORDER = [
  'plan',
  'place',
  'approval_before',
  'head',
  'fields',
  'attendance',
  'checkin',
  'done',
  'validate',
  'place_time',
  'approval',
];

/** Where a new step goes: behind the last one that comes before it. */
function placeOf(steps: readonly StepEntry[], code: string, catalogue: Catalogue): number {
  const stageOf = (step: string, otherwise = '') =>
    (STAGES as readonly string[]).indexOf(defOf(catalogue, step)?.stage ?? otherwise);
  const inOrder = EVENT_ORDER.indexOf(code);
  const stage = stageOf(code, 'capture');
  const precedes = ({ step }: StepEntry) => {
    const place = EVENT_ORDER.indexOf(step);
    return inOrder >= 0 && place >= 0 ? place < inOrder : stageOf(step) <= stage;
  };
  return steps.findLastIndex(precedes) + 1;
}

/** Switches a step. One that is new to the type goes again when it is switched off. */
export function setStep(
  spec: DraftSpec,
  code: string,
  on: boolean,
  catalogue: Catalogue,
  loaded: Steps,
  settings: Settings = {},
): DraftSpec {
  const entry = findStep(spec, code) ?? spec.steps.find(({ step }) => step === code);
  if (!entry) return on ? withStep(spec, code, catalogue, settings) : spec;
  const before = loadedEntry(loaded, entry.id);
  if (!on && !before) return { ...spec, steps: spec.steps.filter((one) => one !== entry) };
  const given = Object.entries(settings);
  if ((entry.on !== false) === on && given.length === 0) return spec;
  return changeEntry(spec, entry.id, (one) =>
    given.reduce(
      (changed, [key, value]) => setSetting(changed, settingOf(catalogue, code, key), value, before),
      setOn(one, on, before),
    ),
  );
}

function withStep(spec: DraftSpec, code: string, catalogue: Catalogue, settings: Settings): DraftSpec {
  const own = Object.entries(settings).filter(
    ([key, value]) => !isSameValue(value, settingOf(catalogue, code, key).default),
  );
  const entry: StepEntry = {
    id: freeId(spec.steps, code),
    step: code,
    ...(own.length > 0 && { settings: Object.fromEntries(own) }),
  };
  const place = placeOf(spec.steps, code, catalogue);
  return { ...spec, steps: [...spec.steps.slice(0, place), entry, ...spec.steps.slice(place)] };
}
