import { isRecord } from './isRecord';
import type { Condition, Op } from './types';

export const OPS: readonly Op[] = ['=', '≠', 'in', 'filled', 'empty', '>', '<'];

/** 0 and `false` are values. */
export function isEmpty(value: unknown): boolean {
  if (value === undefined || value === null) return true;
  if (typeof value === 'string') return !value.trim();
  return typeof value === 'object' && Object.keys(value).length === 0;
}

const isSingle = (value: unknown) =>
  typeof value === 'string' || typeof value === 'boolean' || Number.isFinite(value);

/** Of a field with many values, one is enough. */
const equals = (value: unknown, wanted: unknown): boolean =>
  isSingle(wanted) && (Array.isArray(value) ? value.includes(wanted) : value === wanted);

/** Days and times as texts are in the order of time. */
function exceeds(value: unknown, bound: unknown): boolean {
  if (typeof value === 'number' && typeof bound === 'number') return value > bound;
  return typeof value === 'string' && typeof bound === 'string' && value > bound;
}

const TESTS: Record<Op, (value: unknown, wanted: unknown) => boolean> = {
  filled: (value) => !isEmpty(value),
  empty: isEmpty,
  '=': (value, wanted) => !isEmpty(value) && equals(value, wanted),
  '≠': (value, wanted) => isEmpty(value) || !equals(value, wanted),
  in: (value, wanted) => !isEmpty(value) && Array.isArray(wanted) && wanted.some((one) => equals(value, one)),
  '>': (value, wanted) => !isEmpty(value) && exceeds(value, wanted),
  '<': (value, wanted) => !isEmpty(value) && exceeds(wanted, value),
};

type Test = Extract<Condition, { op: Op }>;

/** The members of a group; none when it is no group at all. What a server sends may be neither. */
const membersOf = (condition: Record<string, unknown>) => {
  const name = ['all', 'any'].find((one) => one in condition);
  if (!name) return undefined;
  const members = condition[name];
  return { name, members: Array.isArray(members) ? members : undefined };
};

/** Whether a condition holds. One that can't be understood doesn't. */
export function holds(condition: Condition | null | undefined, values: unknown): boolean {
  if (condition === undefined || condition === null) return true;
  if (!isRecord(condition)) return false;
  const group = membersOf(condition);
  if (group) {
    const holdsToo = (member: Condition | null) => !!member && holds(member, values);
    if (!group.members) return false;
    return group.name === 'all' ? group.members.every(holdsToo) : group.members.some(holdsToo);
  }
  const { field, op, value } = condition as Test;
  if (typeof field !== 'string' || !Object.hasOwn(TESTS, op)) return false;
  return TESTS[op](isRecord(values) && Object.hasOwn(values, field) ? values[field] : undefined, value);
}

/** The fields that a condition looks at. */
export function condFields(condition: unknown): Set<string> {
  if (!isRecord(condition)) return new Set();
  const group = membersOf(condition);
  if (group) return new Set((group.members ?? []).flatMap((member) => [...condFields(member)]));
  return new Set(typeof condition.field === 'string' ? [condition.field] : []);
}
