import {
  familyOfType,
  hasStep,
  isBuiltin,
  liveFields,
  ownFields,
  type RecordType,
} from '@/records/definitions';
import type { PlanKind } from '../PlanEntry';

/** What a chosen tile asks for, and how it is sent. */
export interface Chosen {
  /** One of the company's own visit types. */
  ownVisit: RecordType | undefined;
  /** It is recorded with this type's form, in the sheet. */
  record: RecordType | undefined;
  needsCustomer: boolean;
  isDouble: boolean;
  kind: PlanKind;
}

export function chosenOf(code: string, type: RecordType | undefined): Chosen {
  const isOwn = !!type && !isBuiltin(type) && (type.base === 'visit' || type.base === 'double');
  const kind = (isOwn ? type.base : code) as PlanKind;
  return {
    ownVisit: isOwn ? type : undefined,
    record: familyOfType(type) === 'calendar' ? type : undefined,
    needsCustomer: kind === 'visit' || kind === 'double',
    isDouble: kind === 'double',
    kind,
  };
}

/** Where a tapped tile leads: it is chosen in the sheet, has a small sheet of its own, or a page. */
export function tileOpens(type: RecordType | undefined): 'here' | 'sheet' | 'page' {
  const family = familyOfType(type);
  if (!type || (family !== 'activity' && family !== 'calendar')) return 'here';
  if (family === 'calendar') return liveFields(type.spec).length === 0 ? 'here' : 'page';
  return ownFields(type.spec).length > 0 || hasStep(type.spec, 'attendance') ? 'page' : 'sheet';
}
