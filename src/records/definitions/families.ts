import { isRecord } from './isRecord';
import { findStep, hasStep } from './steps';
import type { Defs, RecordType, TypeSpec } from './types';

type Type = Pick<RecordType, 'code' | 'base' | 'class' | 'spec'> | null | undefined;

/** How a record is entered and where it shows. */
export type Family = 'calendar' | 'activity' | 'visit' | 'request';

const FAMILIES: Partial<Record<string, Family>> = {
  office: 'calendar',
  meeting: 'calendar',
  leave: 'calendar',
  nf: 'activity',
  group: 'activity',
  visit: 'visit',
  double: 'visit',
  request: 'request',
};

export const familyOf = (base: string | null | undefined): Family | undefined =>
  base && Object.hasOwn(FAMILIES, base) ? FAMILIES[base] : undefined;

/** How an event is done: by a tick, or held at its time, or at its place. */
export type EventHow = 'tick' | 'moment' | 'place';

export function eventHow(spec: TypeSpec | null | undefined): EventHow | undefined {
  if (hasStep(spec, 'done')) return 'tick';
  const checkin = findStep(spec, 'checkin');
  if (!checkin) return undefined;
  return isRecord(checkin.settings) && checkin.settings.location === 'place' ? 'place' : 'moment';
}

/** An event that the company made from nothing belongs where its way of being done puts it. */
export function familyOfType(type: Type): Family | undefined {
  if (type?.base !== 'event') return familyOf(type?.base);
  const how = eventHow(type.spec);
  return how && (how === 'tick' ? 'calendar' : 'activity');
}

/** "group" waits for a manager's approval before it is held; "nf" doesn't. */
export type ActivityKind = 'nf' | 'group';

export function activityKind(type: Type): ActivityKind | undefined {
  if (type?.base === 'nf' || type?.base === 'group') return type.base;
  if (!type || familyOfType(type) !== 'activity') return undefined;
  return hasStep(type.spec, 'approval_before') ? 'group' : 'nf';
}

const ACTIVITY_NAMES: Record<ActivityKind, { name: string; badge: string }> = {
  nf: { name: 'فعالیت غیرمیدانی', badge: 'NF' },
  group: { name: 'فعالیت گروهی', badge: 'گروهی' },
};

/** What an event is called that has no type of the company's own: in full, and on a badge. */
export const activityNames = (kind: string | null | undefined) =>
  ACTIVITY_NAMES[kind === 'nf' ? 'nf' : 'group'];

export const isEvent = (type: Type): boolean =>
  !!type && ['event', 'nf', 'group', 'office', 'meeting'].includes(type.base);

/** One of those that every company has. */
export const isBuiltin = (type: { code: string; base?: string | null } | null | undefined): boolean =>
  !!type && (type.code === type.base || ['nf', 'group', 'office', 'meeting'].includes(type.code));

export const typeDef = (
  defs: Defs | null | undefined,
  code: string | null | undefined,
): RecordType | undefined => (code ? defs?.types.find((type) => type.code === code) : undefined);

export interface TypeFilter {
  bases?: readonly string[];
  families?: readonly Family[];
  classes?: readonly string[];
}

export function typesOf(
  defs: Defs | null | undefined,
  { bases, families, classes }: TypeFilter = {},
): RecordType[] {
  const passes = <Item>(list: readonly Item[] | undefined, item: Item | undefined) =>
    !list || (item !== undefined && list.includes(item));
  return (defs?.types ?? []).filter(
    (type) => passes(bases, type.base) && passes(families, familyOfType(type)) && passes(classes, type.class),
  );
}
