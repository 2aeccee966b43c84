import { changedFields, relisted } from '@/core/newest';
import type { VisitEdit } from './editBody';

type Chips = 'products' | 'messages';

/** A rep's corrections, on the visit as it is by now: what nobody touched here follows it. */
export function rebased(begun: VisitEdit, mine: VisitEdit, now: VisitEdit): VisitEdit {
  const chips = (field: Chips) =>
    // their order counts too, as long as it is the rep's own
    String(now[field]) === String(begun[field])
      ? mine[field]
      : relisted(mine[field], begun[field], now[field]);
  const isMoved = mine.day !== begun.day || mine.time !== begun.time;
  const reactions = Object.entries(mine.reactions).filter(
    ([product, reaction]) => reaction !== begun.reactions[product],
  );
  return {
    ...now,
    ...changedFields(begun, mine),
    ...(isMoved && { day: mine.day, time: mine.time }),
    products: chips('products'),
    messages: chips('messages'),
    reactions: { ...now.reactions, ...Object.fromEntries(reactions) },
  };
}
