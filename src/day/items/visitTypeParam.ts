import { isBuiltin } from '@/records/definitions';
import type { PlanEntry } from '../PlanEntry';

/** The code of the company's own visit type that an item was planned with. */
export const visitTypeOf = ({ of }: Pick<PlanEntry, 'of'>): string | undefined =>
  of && !isBuiltin(of) && (of.base === 'visit' || of.base === 'double') ? of.code : undefined;

/** For the address of the visit form: the visit is recorded with the type that it was planned with. */
export function visitTypeParam(entry: Pick<PlanEntry, 'of'>): string {
  const code = visitTypeOf(entry);
  return code ? `&type=${encodeURIComponent(code)}` : '';
}
