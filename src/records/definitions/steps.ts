import { isRecord } from './isRecord';
import type { StepEntry, TypeSpec } from './types';

type Spec = Pick<TypeSpec, 'steps'> | null | undefined;

export type Asked = 'none' | 'optional' | 'required';

/** The settings that the phone goes by, as they are when a type says nothing else. */
export interface StepSettings {
  plan: {
    /** Later days, and earlier ones, may be chosen. */
    ahead: boolean;
    past: boolean;
    time: Asked;
    end_time: boolean;
    lock: boolean;
  };
  head: {
    title: Asked;
    title_label: string;
    /** The named list that the kind is chosen from. */
    kind_list: string | null;
    kind_label: string;
    note: boolean;
  };
  /** `by_day`: it counts as done when its day has passed, without a mark. */
  done: { by_day: boolean; who: 'rep_or_manager' | 'rep' | 'manager' };
  place: { kinds: readonly string[]; required: boolean };
  customer: { kinds: readonly string[]; required: boolean };
  /** `others`: a count of unnamed people is taken as well. */
  attendance: { invite: boolean; others: boolean };
}

export const STEP_DEFAULTS: StepSettings = {
  plan: { ahead: true, past: true, time: 'optional', end_time: false, lock: false },
  head: { title: 'optional', title_label: '', kind_list: null, kind_label: '', note: false },
  done: { by_day: false, who: 'rep_or_manager' },
  place: { kinds: ['customer', 'workplace', 'pin'], required: false },
  customer: { kinds: ['doctor', 'pharmacy', 'center'], required: true },
  attendance: { invite: true, others: false },
};

const ASKED = ['none', 'optional', 'required'];

/** Settings that take only these texts. */
const CHOICES: Partial<Record<string, readonly string[]>> = {
  'plan.time': ASKED,
  'head.title': ASKED,
  'done.who': ['rep_or_manager', 'rep', 'manager'],
};

const isText = (value: unknown) => typeof value === 'string';

function accepts(name: string, usual: unknown, value: unknown): boolean {
  const choices = CHOICES[name];
  if (choices) return isText(value) && choices.includes(value as string);
  if (Array.isArray(usual)) return Array.isArray(value) && value.every(isText);
  if (usual === null) return value === null || isText(value);
  return typeof value === typeof usual;
}

/** The steps that are on. */
export const stepEntries = (spec: Spec): StepEntry[] =>
  (spec?.steps ?? []).filter((entry) => isRecord(entry) && isText(entry.step) && entry.on !== false);

export const findStep = (spec: Spec, step: string): StepEntry | undefined =>
  stepEntries(spec).find((entry) => entry.step === step);

export const hasStep = (spec: Spec, step: string): boolean => !!findStep(spec, step);

/** What holds for a step: its defaults, with what the type sets. None when the step is off. */
export function stepSettings<Step extends keyof StepSettings>(
  spec: Spec,
  step: Step,
): StepSettings[Step] | undefined {
  const entry = findStep(spec, step);
  if (!entry) return undefined;
  const given = isRecord(entry.settings) ? entry.settings : {};
  const settings = Object.entries(STEP_DEFAULTS[step]).map(([name, usual]) => [
    name,
    Object.hasOwn(given, name) && accepts(`${step}.${name}`, usual, given[name]) ? given[name] : usual,
  ]);
  return Object.fromEntries(settings);
}
