import type { AnalysisOffer, Offer } from '@/review/AnalysisOffer';
import type { Visit } from '@/review/VisitDetail';
import { refOf } from '@/services/customers';
import {
  cleanExtract,
  type ExtractResult,
  fromAnalysis,
  initialState,
  productOf,
  reducer,
  type VisitFormData,
  type VisitFormState,
} from '@/visits/state';
import { wholeOffer } from '../wholeOffer';

/** An analysis that the viewer may change now. */
export interface Editable {
  v: Pick<Visit, 'id' | 'ctype' | 'cid' | 'customer' | 'summary'>;
  closes_at: string | null | undefined;
  offer: Offer;
  result: ExtractResult;
}

export function editableOf(v: Editable['v'], analysis: AnalysisOffer | null | undefined): Editable | null {
  const result = cleanExtract(analysis?.result);
  if (!analysis?.can_act || !analysis.offer || !result) return null;
  return { v, closes_at: analysis.closes_at, offer: wholeOffer(analysis.offer), result };
}

/** The visit form as if the report had just been analysed there. */
export function startState({ v, offer, result }: Editable, data: VisitFormData): VisitFormState {
  const ref = refOf(v.ctype, v.cid);
  const customer = { id: ref, label: v.customer?.title ?? '', sub: '' };
  const chosen = reducer(initialState(), { type: 'customer', customer });
  const known = reducer(chosen, { type: 'formLoaded', ref, data });
  return fromAnalysis(known, { summary: v.summary ?? '', offer, result });
}

/** Something would be lost with the editor. What is merely folded away isn't. */
export const isEdited = (start: VisitFormState, now: VisitFormState): boolean =>
  now !== start &&
  JSON.stringify({ ...now, reviewOpen: true }) !== JSON.stringify({ ...start, reviewOpen: true });

/** What the analysis found beyond the rep's own report, and the rep hasn't taken over yet. */
export function leftOut({ extra }: Offer, { products, messages }: VisitFormState) {
  return {
    products: extra.products.filter((product) => !products.includes(product)),
    /** Messages wait for their product. */
    messages: extra.messages.filter(
      (message) => !products.includes(productOf(message)) && !messages.includes(message),
    ),
  };
}
