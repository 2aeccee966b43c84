import { type Sent, withFigures } from '@/core/reads';
import type { Offer } from '../AnalysisOffer';

export type SentOffer = Sent<
  Offer,
  | 'products'
  | 'messages'
  | 'message_cats'
  | 'message_ids'
  | 'objections'
  | 'objection_cats'
  | 'objection_products'
  | 'reactions'
  | 'mi'
  | 'followups'
  | 'events'
  | 'group_types'
  | 'stated_ranks'
  | 'medical'
  | 'fixes'
  | 'filled'
  | 'extra'
  | 'warnings'
  | 'missing'
>;

/** The offer with all its lists and texts: what is empty may come as null, or not at all. Rows keep their places. */
export const wholeOffer = (offer: SentOffer): Offer => ({
  ...offer,
  products: offer.products ?? [],
  messages: offer.messages ?? [],
  message_cats: offer.message_cats ?? [],
  message_ids: (offer.message_ids ?? []).map(Number),
  objections: offer.objections ?? [],
  objection_cats: offer.objection_cats ?? [],
  objection_products: offer.objection_products ?? [],
  reactions: offer.reactions ?? {},
  mi: (offer.mi ?? []).map((one) => ({ ...one, detail: one.detail ?? '' })),
  // each is sent whole, not by its place
  followups: (offer.followups ?? [])
    .filter(({ action }) => action)
    .map((one) => withFigures(one, ['due_days'])),
  events: (offer.events ?? []).map((event) => ({ ...event, title: event.title ?? '' })),
  group_types: offer.group_types ?? [],
  stated_ranks: offer.stated_ranks ?? [],
  medical: offer.medical ?? [],
  fixes: offer.fixes ?? [],
  filled: offer.filled ?? [],
  extra: {
    ...offer.extra,
    products: offer.extra?.products ?? [],
    messages: offer.extra?.messages ?? [],
    objections: offer.extra?.objections ?? [],
    reactions: offer.extra?.reactions ?? {},
  },
  warnings: offer.warnings ?? [],
  missing: offer.missing ?? [],
});
