import type { EventHow } from '@/records/definitions/families';
import { findStep } from '@/records/definitions/steps';
import type { DraftSpec } from './DraftSpec';
import { setSetting, settingOf, settingValue } from './settings';
import { isSameValue } from './stable';
import { type Catalogue, changeEntry, loadedEntry, setStep, stepOn } from './steps';

/** The base of the types that decide for themselves how their records are done. */
export const EVENT = 'event';

/** How an event counts as done. */
export const WAYS: readonly { id: EventHow; label: string; hint: string }[] = [
  {
    id: 'tick',
    label: 'با تیک «انجام شد»',
    hint: 'بی ثبت حضور و بی تصمیم مدیر، مانند جلسه و کار دفتری.',
  },
  {
    id: 'moment',
    label: 'با «برگزار شد» در زمان خودش',
    hint: '«برگزار شد» با روز و ساعت تعیین‌شده سنجیده می‌شود؛ جای آن گرفته نمی‌شود.',
  },
  {
    id: 'place',
    label: 'با «برگزار شد» در محل تعیین‌شده',
    hint: 'مکان با برنامه تعیین می‌شود و «برگزار شد» با مکان و زمان آن سنجیده می‌شود.',
  },
];

export function wayOf(spec: Pick<DraftSpec, 'steps'>, catalogue: Catalogue): EventHow | undefined {
  if (findStep(spec, 'done')) return 'tick';
  const checkin = stepOn(spec, 'checkin', catalogue);
  return checkin && (checkin.location === 'place' ? 'place' : 'moment');
}

/** Whether attendance keeps a list of the invited people. */
export const hasInvited = (settings: Readonly<Record<string, unknown>> | undefined): boolean =>
  !!settings && settings.invite !== false;

function putSetting(
  spec: DraftSpec,
  code: string,
  key: string,
  value: unknown,
  catalogue: Catalogue,
  loaded: DraftSpec,
): DraftSpec {
  const entry = findStep(spec, code);
  if (!entry) return spec;
  const setting = settingOf(catalogue, code, key);
  return changeEntry(spec, entry.id, (one) => setSetting(one, setting, value, loadedEntry(loaded, entry.id)));
}

/** Switches off what makes no sense without the steps that are on. */
export function keepCoherent(spec: DraftSpec, catalogue: Catalogue, loaded: DraftSpec): DraftSpec {
  const held = findStep(spec, 'checkin')
    ? spec
    : ['approval_before', 'attendance'].reduce(
        (changed, code) => setStep(changed, code, false, catalogue, loaded),
        spec,
      );
  const countsInvited = findStep(held, 'approval_before')?.settings?.people_invited === true;
  return countsInvited && !hasInvited(stepOn(held, 'attendance', catalogue))
    ? putSetting(held, 'approval_before', 'people_invited', false, catalogue, loaded)
    : held;
}

/** Sets one setting of a step that is on. */
export const setStepSetting = (
  spec: DraftSpec,
  code: string,
  key: string,
  value: unknown,
  catalogue: Catalogue,
  loaded: DraftSpec,
): DraftSpec => keepCoherent(putSetting(spec, code, key, value, catalogue, loaded), catalogue, loaded);

/** Switches a step of an event, and what hangs on it. */
export const switchStep = (
  spec: DraftSpec,
  code: string,
  on: boolean,
  catalogue: Catalogue,
  loaded: DraftSpec,
): DraftSpec => keepCoherent(setStep(spec, code, on, catalogue, loaded), catalogue, loaded);

/** What only an event that is ticked off carries out. */
export const TICK_ONLY = { plan: ['ahead', 'past'], head: ['note'] } as const;

/**
 * An event that is held keeps these locked, so they go back to their defaults. They are as they were loaded once a tick
 * is chosen again.
 */
function resetLocked(spec: DraftSpec, way: EventHow, catalogue: Catalogue, loaded: DraftSpec): DraftSpec {
  const isTick = way === 'tick';
  if (isTick && wayOf(loaded, catalogue) !== way) return spec;
  return Object.entries(TICK_ONLY)
    .flatMap(([code, keys]) => keys.map((key) => [code, key] as const))
    .reduce((changed, [code, key]) => {
      const setting = settingOf(catalogue, code, key);
      const valueIn = (one: DraftSpec) => {
        const entry = findStep(one, code);
        return entry ? settingValue(entry, setting) : setting.default;
      };
      const value = isTick ? valueIn(loaded) : setting.default;
      return isSameValue(valueIn(changed), value)
        ? changed
        : putSetting(changed, code, key, value, catalogue, loaded);
    }, spec);
}

/** Switches all steps of a way together. */
export function setWay(spec: DraftSpec, way: EventHow, catalogue: Catalogue, loaded: DraftSpec): DraftSpec {
  const held = way !== 'tick';
  const location = way === 'place' ? 'place' : 'none';
  const steps: [code: string, on: boolean, settings?: { location: string }][] = [
    ['done', !held],
    ['checkin', held, held ? { location } : undefined],
    ['place', way === 'place'],
    ['place_time', held],
    ['approval', held],
  ];
  const switched = steps.reduce(
    (changed, [code, on, settings]) => setStep(changed, code, on, catalogue, loaded, settings),
    spec,
  );
  // held at its time or at its place, an event carries out the same: its settings stay
  const before = wayOf(spec, catalogue);
  const isOther = !before || held === (before === 'tick');
  return keepCoherent(isOther ? resetLocked(switched, way, catalogue, loaded) : switched, catalogue, loaded);
}

/** Stands for the number of invited people where a field is chosen otherwise. */
export const INVITED = '*invited';

/** What an approval takes for the number of people. */
export function peopleOf(spec: Pick<DraftSpec, 'steps'>): string | undefined {
  const { people_invited, people_field } = findStep(spec, 'approval_before')?.settings ?? {};
  if (people_invited === true) return INVITED;
  return typeof people_field === 'string' && people_field ? people_field : undefined;
}

export function setPeople(
  spec: DraftSpec,
  choice: string | null,
  catalogue: Catalogue,
  loaded: DraftSpec,
): DraftSpec {
  const set = (changed: DraftSpec, key: string, value: unknown) =>
    setStepSetting(changed, 'approval_before', key, value, catalogue, loaded);
  return set(
    set(spec, 'people_invited', choice === INVITED),
    'people_field',
    choice === INVITED ? null : choice || null,
  );
}
