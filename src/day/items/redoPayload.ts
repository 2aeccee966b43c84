import { jdate } from '@/core/format';
import type { PlanEntry } from '../PlanEntry';
import type { PlanPayload } from '../plans';
import type { When } from './useWhen';
import { visitTypeOf } from './visitTypeParam';

/** What plans a missed visit again. `isOffered`: whether the company still has a type of its own. */
export function redoPayload(
  item: PlanEntry,
  { day, time }: Pick<When, 'day' | 'time'>,
  isOffered: (code: string) => boolean,
): Omit<PlanPayload, 'rep'> {
  const { date, kind, ctype, cid, customer, companion_id } = item;
  const type = visitTypeOf(item);
  return {
    date: day,
    kind,
    ...(type && isOffered(type) && { type }),
    customer: `${ctype ?? customer?.ctype}:${cid ?? customer?.id}`,
    time: time || null,
    note: `به‌جای ویزیت انجام‌نشده ${jdate(date)}`,
    companion: kind === 'double' ? (companion_id ?? null) : null,
  };
}
