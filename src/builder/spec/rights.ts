import { findStep } from '@/records/definitions/steps';
import type { EditorLevel, StepDef, StepSettingDef } from '../TypeCatalogue';
import type { DraftSpec } from './DraftSpec';
import { defOf } from './settings';
import { approvalFirst, type Catalogue } from './steps';
import { EVENT, TICK_ONLY, wayOf } from './ways';

/** By step: the settings that a type's family carries out. */
export type Live = Readonly<Record<string, readonly string[] | null | undefined>>;

/** Why a setting can't be changed: the user only reads, the family doesn't know it, or it is a builder's. */
export type Lock = 'reader' | 'family' | 'builder';

export function settingLock(
  code: string,
  { key, admin }: Pick<StepSettingDef, 'key' | 'admin'>,
  live: Live,
  level: EditorLevel,
): Lock | undefined {
  if (!level) return 'reader';
  if (!live[code]?.includes(key)) return 'family';
  return level === 'builder' || admin ? undefined : 'builder';
}

/** Says who sets what is locked. */
export function stepNote(def: StepDef, live: Live, level: EditorLevel, family: string): string | undefined {
  if (!level) return undefined;
  const locks = def.settings.map((setting) => settingLock(def.code, setting, live, level));
  if (locks.includes('family')) return `این بخش را خود «${family}» انجام می‌دهد و هنوز تنظیم‌پذیر نیست.`;
  return locks.includes('builder') ? 'این بخش را سازنده نوع تنظیم می‌کند.' : undefined;
}

export const canSwitch = (
  code: string,
  switchable: readonly string[] | null | undefined,
  level: EditorLevel,
): boolean => level === 'builder' && !!switchable?.includes(code);

/** The steps of an event that are switched together with its way of being done, or beside it. */
export const EVENT_TOGGLES: readonly string[] = [
  'done',
  'checkin',
  'place',
  'place_time',
  'approval',
  'approval_before',
  'attendance',
];

/** Settings that belong to the way in which an event is held. */
export const EVENT_OWNED: Live = {
  checkin: ['location'],
  approval_before: ['people_field', 'budget_field', 'people_invited'],
  attendance: ['invite', 'others'],
};

/** What can be set of an event, which depends on how it is done. */
export function eventLive(spec: DraftSpec, catalogue: Catalogue): Live {
  const head = ['title', 'title_label', 'kind_list', 'kind_label'];
  const llm = defOf(catalogue, 'llm')?.settings.map(({ key }) => key);
  const plan = ['time', 'end_time'];
  const own: Live =
    wayOf(spec, catalogue) === 'tick'
      ? {
          plan: [...TICK_ONLY.plan, ...plan],
          head: [...head, ...TICK_ONLY.head],
          done: ['by_day', 'who'],
        }
      : { plan, head, place: ['required'], ...EVENT_OWNED };
  return { ...own, ...(llm && { llm }) };
}

/** Older apps record these by rules of their own. */
const OLD_DOOR = ['nf', 'group', 'office', 'meeting'];

interface EventType {
  loaded: DraftSpec;
  catalogue: Catalogue;
  level: EditorLevel;
  code: string;
  name: string;
}

/** Why this user can't make this of an event. What is changed back is never refused. */
export function eventBlock(next: DraftSpec, type: EventType): string | undefined {
  const { loaded, catalogue, level, code, name } = type;
  if (!level) return 'شما این نوع را ویرایش نمی‌کنید.';
  const isOther =
    wayOf(next, catalogue) !== wayOf(loaded, catalogue) || approvalFirst(next) !== approvalFirst(loaded);
  if (OLD_DOOR.includes(code) && isOther)
    return `«${name}» را برنامه‌های پیش از ۰٫۶ هم ثبت می‌کنند: روش انجام آن و تأیید پیش از برگزاری‌اش همان می‌ماند.`;
  if (level === 'builder') return undefined;
  const switched = EVENT_TOGGLES.map((one) => defOf(catalogue, one)).find(
    (def) => def?.builder_only && !!findStep(next, def.code) !== !!findStep(loaded, def.code),
  );
  return (
    switched && `گام «${switched.label}» را فقط سازنده نوع روشن یا خاموش می‌کند؛ این تغییر با سازنده نوع است.`
  );
}

/** What can be set of a type, be it an event or not. */
export const liveOf = (
  { type, live }: { type: { base: string }; live: Live },
  spec: DraftSpec,
  catalogue: Catalogue,
): Live => (type.base === EVENT ? eventLive(spec, catalogue) : live);
