import { isRecord } from '@/records/definitions/isRecord';
import type { FieldDef, StepEntry, TypeSpec } from '@/records/definitions/types';

/** What a type is made of while it is edited: with all its lists, and whatever else the server sent. */
export interface DraftSpec extends TypeSpec {
  lines: readonly string[];
  counts: string | null;
}

const items = <Item>(list: readonly Item[] | null | undefined): Item[] =>
  (Array.isArray(list) ? list : []).filter(isRecord) as Item[];

/** What the server sent, ready to be edited and sent back whole. */
export const wholeSpec = (sent: TypeSpec): DraftSpec => ({
  ...sent,
  lines: sent.lines ?? [],
  counts: sent.counts ?? null,
  fields: items<FieldDef>(sent.fields),
  steps: items<StepEntry>(sent.steps),
});

export const byKey = (fields: readonly FieldDef[]): ReadonlyMap<string, FieldDef> =>
  new Map(fields.map((field) => [field.key, field]));
