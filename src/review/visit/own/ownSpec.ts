import {
  type Defs,
  ownFields,
  type RecordType,
  type TypeSpec,
  typeDef,
  type Values,
} from '@/records/definitions';
import type { Visit } from '@/review/VisitDetail';

/** The type that a visit was recorded under, when the phone knows it. */
export const typeOf = (defs: Defs | undefined, { type_code, of }: Visit): RecordType | undefined =>
  typeDef(defs, type_code || of?.code) ?? undefined;

/** What the type asks beyond what every visit has; null when that is nothing. */
export function ownSpec(type: RecordType | undefined): TypeSpec | null {
  const fields = ownFields(type?.spec);
  return type && fields.length > 0 ? { ...type.spec, fields } : null;
}

export const storedValues = ({ own }: Visit): Values =>
  Object.fromEntries((own ?? []).map(({ key, value }) => [key, value]));

export const ownTitle = ({ of }: Visit): string => (of?.name ? `اطلاعات ${of.name}` : 'اطلاعات این فرم');
