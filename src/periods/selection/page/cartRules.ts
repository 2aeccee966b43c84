import type { PeriodSelection, SelectionMode } from '@/periods/model';
import { type Cart, EMPTY_CART } from '../lists';

type Answer = Pick<PeriodSelection, 'doctors' | 'suggestions' | 'capacity'>;

export const isEmpty = ({ add, remove }: Cart) => !add.length && !remove.length;

/** What was sent is no longer marked; what was marked meanwhile is. */
export const without = (cart: Cart, sent: Cart): Cart => ({
  add: cart.add.filter((id) => !sent.add.includes(id)),
  remove: cart.remove.filter((id) => !sent.remove.includes(id)),
});

/**
 * Drops what a new answer has settled, and all of it once nothing is asked for any more: no row shows such marks. The
 * same cart while it fits.
 */
export function fitting(cart: Cart, { doctors }: Pick<Answer, 'doctors'>, mode: SelectionMode): Cart {
  if (mode !== 'request') return EMPTY_CART;
  const chosen = new Map(doctors.map((row) => [row.cid, row]));
  const add = cart.add.filter((id) => !chosen.has(id));
  const remove = cart.remove.filter((id) => chosen.has(id) && !chosen.get(id)?.change);
  const isSame = add.length === cart.add.length && remove.length === cart.remove.length;
  return isSame ? cart : isEmpty({ add, remove }) ? EMPTY_CART : { add, remove };
}

/** The visits left if all that is marked came true. A doctor from elsewhere counts none: nobody has told the number. */
export function projectedLeft(cart: Cart, { doctors, suggestions, capacity }: Answer): number {
  const total = (ids: readonly number[], visits: (id: number) => number) =>
    ids.reduce((sum, id) => sum + visits(id), 0);
  const added = total(cart.add, (id) => suggestions.find(({ cid }) => cid === id)?.required ?? 0);
  const removed = total(cart.remove, (id) => {
    const row = doctors.find(({ cid }) => cid === id);
    return row && !row.change ? Math.max(0, row.required - row.done) : 0;
  });
  return capacity.left + added - removed;
}
