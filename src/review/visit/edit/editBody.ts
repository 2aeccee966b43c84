import { en } from '@/core/format';
import { isKeptSame, isSame } from '@/core/newest';
import type { Visit, VisitEditBody } from '@/review/VisitDetail';
import { type PickedCustomer, refOf } from '@/services/customers';
import { checkinIso, typedNumber } from '@/visits/state';
import { storedValues } from '../own/ownSpec';

/** What the edit sheet holds. */
export interface VisitEdit {
  /** Another customer than the visit's. */
  customer: PickedCustomer | null;
  day: string;
  time: string;
  duration: string;
  products: readonly string[];
  messages: readonly string[];
  /** Counts while no product is chosen; empty for none. */
  reaction: string;
  /** By product. */
  reactions: Readonly<Record<string, string>>;
  summary: string;
  transcript: string;
}

function reactionsOf({ reaction, reactions, products }: Visit): Record<string, string> {
  if (reactions && Object.keys(reactions).length > 0) return reactions;
  return reaction ? Object.fromEntries((products ?? []).map((product) => [product, reaction])) : {};
}

export const editOf = (v: Visit): VisitEdit => ({
  customer: null,
  day: v.checkin.slice(0, 10),
  time: v.checkin.slice(11, 16),
  duration: v.duration == null ? '' : String(v.duration),
  products: v.products ?? [],
  messages: v.messages ?? [],
  reaction: v.reaction ?? '',
  reactions: reactionsOf(v),
  summary: v.summary ?? '',
  transcript: v.transcript ?? '',
});

/** A check-in typed for a past visit. Many number keyboards have no colon: "930" and "9.30" are half past nine. */
export const typedCheckin = ({ day, time }: Pick<VisitEdit, 'day' | 'time'>) => ({
  checkinNow: false,
  day,
  time:
    day &&
    en(time)
      .trim()
      .replace(/^(\d{1,2})[.٫]?(\d\d)$/, '$1:$2'),
  duration: '',
  offline: null,
});

const chosenReactions = ({ reactions }: VisitEdit, products: readonly string[]) =>
  Object.fromEntries(
    products.flatMap((product) => (reactions[product] ? [[product, reactions[product]]] : [])),
  );

function reactionPart(before: VisitEdit, now: VisitEdit): VisitEditBody {
  if (!now.products.length) return now.reaction === before.reaction ? {} : { reaction: now.reaction };
  const reactions = chosenReactions(now, now.products);
  return isSame(reactions, chosenReactions(before, now.products)) ? {} : { reactions };
}

/**
 * Only what was changed since the sheet opened. The page may have been read anew since: what the analysis has
 * written meanwhile stays.
 */
export function editBody(before: VisitEdit, now: VisitEdit): VisitEditBody {
  const checkin = checkinIso(typedCheckin(now));
  const duration = typedNumber(now.duration, 0);
  return {
    ...(now.customer && { customer: now.customer.id }),
    ...(checkin && checkin !== checkinIso(typedCheckin(before)) && { checkin }),
    ...(duration !== typedNumber(before.duration, 0) && { duration }),
    ...(!isSame(now.products, before.products) && { products: [...now.products] }),
    ...(!isSame(now.messages, before.messages) && { messages: [...now.messages] }),
    ...reactionPart(before, now),
    ...(now.summary !== before.summary && { summary: now.summary }),
    ...(now.transcript !== before.transcript && { transcript: now.transcript }),
  };
}

/** Whether a visit is by now as these corrections make it. */
export function isCorrected(v: Visit, { reason: _, values, ...body }: VisitEditBody): boolean {
  const now = editOf(v);
  const held: VisitEditBody = {
    customer: refOf(v.ctype, v.cid),
    checkin: checkinIso(typedCheckin(now)) ?? undefined,
    duration: typedNumber(now.duration, 0),
    products: [...now.products],
    messages: [...now.messages],
    reaction: now.reaction,
    reactions: chosenReactions(now, now.products),
    summary: now.summary,
    transcript: now.transcript,
  };
  const own = storedValues(v);
  return isKeptSame({ ...held, ...body }, held) && isKeptSame({ ...own, ...values }, own);
}
