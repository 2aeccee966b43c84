/*
 * Plays the AI's analysis of a visit without any timer: the state follows from the time since it
 * was queued, and is worked out when somebody looks. An analysis goes from queued to running, then
 * to ready or failed, and a ready one becomes auto once its closing time has passed. While it is
 * ready the visit's main parts are left alone and the findings wait in an offer; applyOffer writes
 * them into the visit.
 */
import { localStampSeconds } from '@/core/format';
import type { Offer } from '@/review/AnalysisOffer';
import type { ExtractResult } from '@/visits/state';
import type { Company } from '../company';
import { customerOf } from '../customers/customers';
import { read } from './extractions';
import { typeBy } from './ownRows';
import type { Analysis, Visit } from './visits';

const STARTS = 3000;
/**
 * Counted from queueing, not from the start of the run: it runs from second 3 to second 10.
 */
const TAKES = 10_000;
const DAY = 86_400_000;

export const queueAnalysis = (since = Date.now()): Analysis => ({
  status: 'queued',
  attempts: 0,
  error: null,
  since,
  closes_at: null,
  applied_fa: [],
  offer: null,
  result: null,
});

/** Brings a visit's analysis to where it is by now. Nothing runs in between: whoever looks at it asks first. */
export function settle(company: Company, visit: Visit): Analysis | null {
  const { analysis } = visit;
  if (!analysis) return null;
  const takes = Date.now() - analysis.since;
  // The checks are separate and in this order so that one look can pass through several states.
  // Somebody who first looks after two days gets a queued analysis run, offered and applied in a
  // single call.
  if (analysis.status === 'queued' && takes > STARTS) analysis.status = 'running';
  if (analysis.status === 'running' && takes > TAKES) finish(company, visit, analysis);
  // what the rep corrects meanwhile counts as the rep's own
  if (analysis.status === 'ready' && analysis.result) analysis.offer = offerOf(visit, analysis.result);
  // The stamps are compared as text. A missing closing time counts as passed. The new status keeps
  // later looks from applying the offer, and adding its market information, a second time.
  if (analysis.status === 'ready' && (analysis.closes_at ?? '') < localStampSeconds(Date.now())) {
    analysis.status = 'auto';
    analysis.applied_fa = applyOffer(visit, analysis.offer);
  }
  return analysis;
}

/**
 * If the visit's rep isn't among the people, the analysis stays running and the next look tries
 * again.
 */
function finish(company: Company, visit: Visit, analysis: Analysis): void {
  const person = company.people.find(({ id }) => id === String(visit.rep_id));
  if (!person) return;
  const { error, result } = read({
    text: visit.transcript,
    clips: visit.attachments.flatMap(({ id, transcript = '' }) =>
      company.files.get(id)?.about.kind === 'voice' && !transcript ? [{ id, transcript }] : [],
    ),
    customer: customerOf(company, visit),
    person,
    productMessages: company.productMessages,
    products: visit.products,
    type: typeBy(company, visit.type_code),
  });
  if (error || !result.products) {
    Object.assign(analysis, { status: 'failed', attempts: 3, error: error ?? 'در گزارش چیزی پیدا نشد.' });
    return;
  }
  // The day for answering counts from when the analysis would have ended, not from when somebody
  // looked.
  Object.assign(analysis, {
    status: 'ready',
    attempts: 1,
    error: null,
    closes_at: localStampSeconds(analysis.since + TAKES + DAY),
    offer: offerOf(visit, result),
    result,
  });
  // Transcripts and the summary only go where there is none yet, so what is already written stays.
  for (const file of visit.attachments)
    file.transcript ||= result.parts?.find(({ id }) => id === file.id)?.transcript;
  visit.summary ||= result.summary;
  visit.transcript ||= result.transcript;
  if (result.compliance?.length && visit.compliance.length === 0)
    Object.assign(visit, { compliance: result.compliance, compliance_status: 'flag' });
}

/** Where the rep has written something, that stays, and the AI's reading of it is offered beside. */
function offerOf(visit: Visit, result: ExtractResult): Offer {
  // Each part is decided as a whole: one message of the rep's keeps the rep's categories and ids
  // too, so that these lists aren't mixed from two sources.
  const own = {
    products: visit.products.length > 0,
    messages: visit.messages.length > 0,
    objections: visit.objections.length > 0,
    reactions: !!visit.reaction || Object.keys(visit.reactions).length > 0,
  };
  const filled = (Object.keys(own) as (keyof typeof own)[]).filter((part) => !own[part]);
  // What the AI found beyond the rep's own: with A written and A and B found, the offer keeps A
  // and has B as an extra.
  const rest = (mine: string[], found: string[]) => found.filter((one) => !mine.includes(one));
  return {
    products: own.products ? visit.products : result.products,
    messages: own.messages ? visit.messages : result.messages_delivered,
    message_cats: own.messages ? visit.message_cats : (result.message_cats ?? []),
    message_ids: own.messages ? visit.message_ids : (result.message_ids ?? []),
    objections: own.objections ? visit.objections : result.objections,
    objection_cats: own.objections ? visit.objection_cats : (result.objection_cats ?? []),
    objection_products: own.objections
      ? visit.objection_products
      : (result.objection_products ?? []).map((product) => product ?? ''),
    reactions: own.reactions ? visit.reactions : (result.reactions ?? {}),
    reaction: own.reactions ? visit.reaction : result.reaction,
    mi: result.mi,
    followups: result.followups,
    events: result.proposals?.events ?? [],
    group_types: result.group_types ?? [],
    stated_ranks: result.proposals?.stated_ranks ?? [],
    medical: result.medical_questions,
    fixes: result.asr_fixes ?? [],
    filled,
    extra: {
      products: own.products ? rest(visit.products, result.products) : [],
      messages: own.messages ? rest(visit.messages, result.messages_delivered) : [],
      objections: own.objections ? rest(visit.objections, result.objections) : [],
      reactions: own.reactions ? (result.reactions ?? {}) : {},
      summary: visit.summary && visit.summary !== result.summary ? result.summary : null,
      own: result.own,
    },
    warnings: result.warnings ?? [],
    other_doctor: result.other_doctor,
    doctor_mentioned: result.doctor_mentioned,
    missing: result.missing ?? [],
  };
}

const PARTS: Record<string, string> = {
  products: 'محصولات',
  messages: 'پیام‌ها',
  objections: 'اعتراض‌ها',
  reactions: 'واکنش پزشک',
};

/** Writes what an analysis found into its visit, and names it. */
export function applyOffer(visit: Visit, offer: Offer | null): string[] {
  // The visit takes over the offer's lists whole. That loses nothing of the rep's, as offerOf has
  // already put the rep's own entries there.
  if (!offer) return [];
  const { products, messages, message_cats, message_ids } = offer;
  const { objections, objection_cats, objection_products, reactions, reaction = null } = offer;
  Object.assign(visit, { products, messages, message_cats, message_ids });
  Object.assign(visit, { objections, objection_cats, objection_products, reactions, reaction });
  // Market information is added to, not replaced. The ids count on from the entries there before:
  // visit 12 with two of them gives 1202, then 1203.
  visit.mi = [
    ...visit.mi,
    ...offer.mi.map(({ topic, detail, product = null }, at) => ({
      id: visit.id * 100 + visit.mi.length + at,
      topic: topic ?? '',
      detail,
      product,
    })),
  ];
  visit.medical_q = offer.medical;
  return [
    ...offer.filled.flatMap((part) => PARTS[part] ?? []),
    ...(offer.mi.length > 0 ? ['اطلاعات بازار'] : []),
  ];
}
