import {
  type Defs,
  type FieldDef,
  firstValues,
  isBuiltin,
  isRecord,
  ownFields,
  type RecordType,
  shownValues,
  stepEntries,
  typeDef,
  typesOf,
  type Values,
  visibleFields,
} from '@/records/definitions';
import {
  type FormIssue,
  fieldIssues,
  holdsAttachments,
  type Inputs,
  rawValues,
  typed,
} from '@/records/fields';
import type { ExtractResult, RecordPart } from '@/visits/state';

type Type = RecordType | null | undefined;

/** The visit types that the company made besides the two that everybody has: those that the rep may choose. */
export const customVisitTypes = (defs: Defs | null | undefined): RecordType[] =>
  typesOf(defs, { bases: ['visit', 'double'], classes: ['event'] }).filter((type) => !isBuiltin(type));

/** What the visit is recorded as. A chosen type that was retired meanwhile gives way to a built-in one. */
export const formType = (
  defs: Defs | null | undefined,
  code: string | null,
  isDouble: boolean,
): RecordType | null =>
  customVisitTypes(defs).find((type) => type.code === code) ??
  (isDouble ? typeDef(defs, 'double') : undefined) ??
  typeDef(defs, 'visit') ??
  null;

/** The fields that the type adds to a visit. */
export const ownOf = (type: Type): FieldDef[] => ownFields(type?.spec);

const specOf = (type: Type) => ({ fields: ownOf(type) });

/** What the inputs of these fields hold: their defaults, until the rep has changed them. */
export const ownInputsOf = (type: Type, own: Inputs): Inputs => ({
  ...rawValues(specOf(type), firstValues(specOf(type))),
  ...own,
});

const typedOwn = (type: Type, own: Inputs): Values => typed(specOf(type), ownInputsOf(type, own)).values;

export const ownShown = (type: Type, own: Inputs): Set<string> =>
  visibleFields(specOf(type), typedOwn(type, own));

/** Where nobody was there, nothing is asked. */
export const ownIssues = (type: Type, own: Inputs, absent: boolean): FormIssue[] =>
  absent ? [] : fieldIssues(specOf(type), ownInputsOf(type, own), { need: true });

export const ownValues = (type: Type, own: Inputs, absent: boolean): Values =>
  absent ? {} : shownValues(specOf(type), typedOwn(type, own));

export const ownHoldsAttachments = (type: Type, own: Inputs, absent: boolean): boolean =>
  !absent && holdsAttachments(specOf(type), ownInputsOf(type, own));

/** What the type adds to the request. */
export const recordPart = (type: Type, own: Inputs, absent: boolean): RecordPart | null =>
  type ? { type: type.code, version: type.version, values: ownValues(type, own, absent) } : null;

export type OwnSlot = 'customer' | 'checkin' | 'report' | 'review';

const SLOTS: Partial<Record<string, OwnSlot>> = {
  companion: 'customer',
  customer: 'customer',
  visit_type: 'customer',
  checkin: 'checkin',
  report: 'report',
  attachments: 'report',
  products: 'review',
  items: 'review',
};

/** After which card the type's own fields stand. */
export function ownSlot(type: Type): OwnSlot {
  const steps = stepEntries(type?.spec).map(({ step }) => step);
  const fields = steps.indexOf('fields');
  if (fields < 0) return 'report';
  return steps.slice(0, fields).reduce<OwnSlot>((slot, step) => SLOTS[step] ?? slot, 'customer');
}

/** What the AI would write into the type's own fields. */
export const proposedValues = (result: ExtractResult | null): Values =>
  isRecord(result?.own) ? result.own : {};
