import { isRecord } from '@/records/definitions/isRecord';

/** What one version of a type changes against the one before, in the server's words. */
export interface TypeChanges {
  added: readonly string[];
  removed: readonly string[];
  changed: readonly string[];
  /** What follows from it that deserves a thought. */
  warnings: readonly string[];
}

const texts = (list: unknown): string[] =>
  Array.isArray(list) ? list.filter((one) => typeof one === 'string') : [];

function objectOf(value: unknown): unknown {
  if (typeof value !== 'string') return value;
  try {
    return JSON.parse(value);
  } catch {
    return undefined;
  }
}

/** The server keeps older summaries as texts. */
export function parseChanges(value: unknown): TypeChanges | undefined {
  const given = objectOf(value);
  if (!isRecord(given)) return undefined;
  const { added, removed, changed, warnings } = given;
  return {
    added: texts(added),
    removed: texts(removed),
    changed: texts(changed),
    warnings: texts(warnings),
  };
}

export const noChanges = (changes: TypeChanges | null | undefined): boolean =>
  !changes ||
  [changes.added, changes.removed, changes.changed, changes.warnings].every((list) => list.length === 0);
