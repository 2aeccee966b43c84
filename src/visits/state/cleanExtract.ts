import { rows } from '@/core/reads';
import type { ExtractResult, Proposals } from './extractResult';

/** Other lists speak of them by their places. */
const inPlace = (texts: readonly (string | null)[] | null | undefined): string[] =>
  (texts ?? []).map((text) => text ?? '');

export const cleanProposals = (proposals: Proposals): Proposals => ({
  ...proposals,
  ...(proposals.events && {
    events: proposals.events.map((event) => ({ ...event, title: event?.title ?? '' })),
  }),
});

/** Null for an answer that is no analysis. A list that the server left out is an empty one, and so is a text. */
export function cleanExtract(answer: Partial<ExtractResult> | null | undefined): ExtractResult | null {
  if (!Array.isArray(answer?.products)) return null;
  return {
    ...answer,
    products: rows(answer.products),
    messages_delivered: inPlace(answer.messages_delivered),
    message_ids: answer.message_ids?.map(Number),
    objections: inPlace(answer.objections),
    reaction: answer.reaction || null,
    summary: answer.summary ?? '',
    duration_minutes: answer.duration_minutes ?? null,
    mi: rows(answer.mi).map((one) => ({ ...one, detail: one.detail ?? '' })),
    followups: rows(answer.followups).filter(({ action }) => action),
    medical_questions: rows(answer.medical_questions),
    compliance: answer.compliance ?? null,
    proposals: answer.proposals && cleanProposals(answer.proposals),
    transcript: answer.transcript ?? '',
  };
}
