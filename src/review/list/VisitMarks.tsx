import { ValidBadge } from '@/core/badges';
import { Badge } from '@/core/status';
import { isBuiltin } from '@/records/definitions';
import { OwnRows, TypeBadge } from '@/records/looks';
import type { ListedVisit } from './types';

/** What the company's own visit types add to a visit. */
export function TypeMarks({ of: { of: type, own } }: { of: ListedVisit }) {
  return (
    <>
      {type && !isBuiltin(type) && <TypeBadge of={type} />}
      <OwnRows own={own} />
    </>
  );
}

export function StateMarks({ of: visit }: { of: ListedVisit }) {
  return (
    <>
      <ValidBadge v={visit} />
      {visit.late && <Badge label="تأخیر" tone="amber" />}
    </>
  );
}
