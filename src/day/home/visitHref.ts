import { visitTypeParam } from '../items';
import type { PlanEntry } from '../PlanEntry';

/** The visit form for a planned visit. */
export const visitHref = (item: Pick<PlanEntry, 'ctype' | 'cid' | 'customer' | 'of'>) => {
  const ctype = item.ctype ?? item.customer?.ctype;
  const cid = item.cid ?? item.customer?.id;
  return `/rep/new?customer=${ctype}:${cid}${visitTypeParam(item)}` as const;
};
