import type { AnalysisOffer, Offer, PickBody } from '../AnalysisOffer';

/** What a rep chooses on the card of one offer. Rows are named by their place in the offer. */
export interface AnalysisPicks {
  /** Products to record beside the offered ones. */
  extra: readonly string[];
  /** For each offered follow-up, whether it is made. */
  fus: readonly boolean[];
  /** The events to request. */
  events: readonly number[];
  /** Types of events that came without one. */
  types: Readonly<Record<string, string>>;
  rank: boolean;
  medical: boolean;
  /** Mend the misheard words of the report. */
  fixes: boolean;
}

/** The offer that picks belong to: a new analysis of the same visit begins with new ones. */
export const offerKey = (vid: number, { status, closes_at }: AnalysisOffer): string =>
  `${vid} ${status} ${closes_at}`;

export const firstPicks = ({ followups }: Offer): AnalysisPicks => ({
  extra: [],
  fus: followups.map(() => true),
  events: [],
  types: {},
  rank: false,
  medical: false,
  fixes: true,
});

const USUAL_DAYS = 7;

/** In how many days an offered follow-up is due. */
export const dueDays = ({ due_days }: Offer['followups'][number]): number => due_days ?? USUAL_DAYS;

/** Confirms an offer with these choices. */
export const pickBody = (offer: Offer, picks: AnalysisPicks): PickBody => ({
  ...(picks.extra.length > 0 && { products: [...offer.products, ...picks.extra] }),
  followups: offer.followups
    .filter((_, at) => picks.fus[at])
    .map((one) => ({ action: one.action, due_days: dueDays(one) })),
  event_requests: [...picks.events],
  event_types: { ...picks.types },
  request_rank: picks.rank,
  request_medical: picks.medical,
  apply_fixes: picks.fixes,
});
