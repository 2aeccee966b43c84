import { applyExtract, pairsOf } from './applyExtract';
import { productOf } from './delivered';
import type { ExtractResult } from './extractResult';
import { reportSig } from './report';
import type { VisitFormState } from './types';

/** What a plain confirm of an analysis would record, and what was found beyond it. */
interface Offer
  extends Pick<
    ExtractResult,
    'products' | 'objections' | 'objection_cats' | 'objection_products' | 'mi' | 'followups'
  > {
  reactions: Record<string, string>;
  reaction?: string | null;
  messages: string[];
  message_cats: string[];
  message_ids: number[];
  medical: string[];
  missing: string[];
  warnings: string[];
  events: NonNullable<NonNullable<ExtractResult['proposals']>['events']>;
  /** What the rep's own report had left empty. */
  filled: string[];
  extra: { messages: string[] };
}

interface Analysis {
  /** Of the saved visit. */
  summary: string;
  offer: Offer;
  result: ExtractResult;
}

/** The visit form's state to review an analysis in that was made after saving. Nothing is requested yet. */
export function fromAnalysis(s: VisitFormState, { summary, offer, result }: Analysis): VisitFormState {
  const own = offer.filled.includes('objections') ? [] : offer.objections;
  const extra = offer.extra.messages.filter(
    (chip) => offer.products.includes(productOf(chip)) && !offer.messages.includes(chip),
  );
  const catOf = (chip: string) => result.message_cats?.[result.messages_delivered.indexOf(chip)] ?? '';
  const found: ExtractResult = {
    ...result,
    products: offer.products,
    messages_delivered: [...offer.messages, ...extra],
    message_cats: [...offer.message_cats, ...extra.map(catOf)],
    message_ids: [
      ...offer.message_ids,
      ...(result.message_ids ?? []).filter((id) => extra.includes(s.msgKeys[id] ?? '')),
    ],
    ...(!own.length && {
      objections: offer.objections,
      objection_cats: offer.objection_cats,
      objection_products: offer.objection_products,
    }),
    reactions: offer.reactions,
    reaction: offer.reaction ?? null,
    mi: offer.mi,
    followups: offer.followups,
    missing: offer.missing,
    warnings: offer.warnings,
    medical_questions: offer.medical,
    proposals: { ...result.proposals, events: offer.events },
    compliance: null,
    parts: [],
    duration_minutes: null,
  };
  const prepared: VisitFormState = {
    ...s,
    summary: summary.trim(),
    objections: own.join('\n'),
    objCats: Object.fromEntries(pairsOf(own, offer.objection_cats)),
    objProds: Object.fromEntries(pairsOf(own, offer.objection_products)),
    edited: { ...(summary.trim() && { summary: true }), ...(own.length && { objections: true }) },
  };
  return {
    ...applyExtract({ ...prepared, analysingSig: reportSig(prepared) }, found, 0),
    compliance: null,
    requestMedical: false,
    requestRank: false,
    eventReqs: [],
    reviewOpen: true,
  };
}
