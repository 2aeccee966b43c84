import { isBuiltin, isEvent, liveFields, typeDef, useDefs } from '@/records/definitions';
import type { PlanEntry } from '../PlanEntry';

/** Gives the address of an item's record, when it has a page worth opening. */
export function useRecordLink(): (entry: Pick<PlanEntry, 'id' | 'of' | 'customer'>) => string | undefined {
  const defs = useDefs();
  return ({ id, of, customer }) => {
    const type = !customer && of ? typeDef(defs, of.code) : undefined;
    if (!type) return undefined;
    const hasPage = liveFields(type.spec).length > 0 || (isEvent(type) && !isBuiltin(type));
    return hasPage ? `/record/${id}` : undefined;
  };
}
