import { isRecord } from '@/records/definitions/isRecord';
import type { Condition, Op } from '@/records/definitions/types';
import { takesValue } from './ops';

/** A condition while it is edited: lines that hold together or in part, each a test or a group of tests. */
export interface ConditionDraft {
  mode: GroupMode;
  lines: readonly ConditionLine[];
}

export type GroupMode = 'all' | 'any';

export type ConditionLine = { leaf: DraftTest } | { mode: GroupMode; leaves: readonly DraftTest[] };

/** One test; it may be unfinished. */
export interface DraftTest {
  field: string | null;
  op: Op | null;
  value?: unknown;
}

export const NO_TEST: DraftTest = { field: null, op: null };

/** The parts of a proper group. */
function groupOf(condition: unknown): { mode: GroupMode; parts: unknown[] } | undefined {
  if (!isRecord(condition)) return undefined;
  const [mode, other] = (['all', 'any'] as const).filter((one) => one in condition);
  const parts = mode && condition[mode];
  return mode && !other && Array.isArray(parts) ? { mode, parts } : undefined;
}

/** Also one that isn't finished: a field sheet gives back what it was given. */
function testOf(condition: unknown): DraftTest | undefined {
  if (!isRecord(condition) || 'all' in condition || 'any' in condition) return undefined;
  const { field, op, value } = condition;
  if (typeof field !== 'string' && !('field' in condition && (field === null || field === undefined)))
    return undefined;
  return { field: field ?? null, op: (op ?? null) as Op | null, ...('value' in condition && { value }) };
}

function lineOf(part: unknown): ConditionLine | undefined {
  const leaf = testOf(part);
  if (leaf) return { leaf };
  const group = groupOf(part);
  const leaves = group?.parts.flatMap((one) => testOf(one) ?? []);
  return group && leaves?.length === group.parts.length ? { mode: group.mode, leaves } : undefined;
}

/** None for a condition of more than two levels, or one that makes no sense. */
export function toDraft(condition: Condition | null | undefined): ConditionDraft | undefined {
  if (!condition) return { mode: 'all', lines: [] };
  const leaf = testOf(condition);
  if (leaf) return { mode: 'all', lines: [{ leaf }] };
  const group = groupOf(condition);
  const lines = group?.parts.flatMap((part) => lineOf(part) ?? []);
  return group && lines?.length === group.parts.length ? { mode: group.mode, lines } : undefined;
}

const written = ({ field, op, value }: DraftTest) =>
  ({ field, op, ...(takesValue(op) && value !== undefined && { value }) }) as Condition;

const grouped = (mode: GroupMode, parts: readonly Condition[]): Condition =>
  mode === 'all' ? { all: parts } : { any: parts };

/** What the draft means so far; unfinished tests stay in it, so that it can't be saved with them. */
export function fromDraft({ mode, lines }: ConditionDraft): Condition | null {
  const parts = lines.flatMap((line) => {
    const tests = ('leaf' in line ? [line.leaf] : line.leaves).map(written);
    return 'leaf' in line || tests.length < 2 ? tests : [grouped(line.mode, tests)];
  });
  const [first] = parts;
  if (!first) return null;
  const isTest = 'field' in first && typeof first.field === 'string';
  return parts.length === 1 && mode === 'all' && isTest ? first : grouped(mode, parts);
}
