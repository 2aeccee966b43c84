import type { ExtractResult } from './extractResult';

/** Null for an answer that is no analysis. A list that the server left out is an empty one. */
export function cleanExtract(answer: Partial<ExtractResult> | null | undefined): ExtractResult | null {
  if (!Array.isArray(answer?.products)) return null;
  return {
    ...answer,
    products: answer.products,
    messages_delivered: answer.messages_delivered ?? [],
    message_ids: answer.message_ids?.map(Number),
    objections: answer.objections ?? [],
    reaction: answer.reaction || null,
    summary: answer.summary ?? '',
    duration_minutes: answer.duration_minutes ?? null,
    mi: answer.mi ?? [],
    followups: answer.followups ?? [],
    medical_questions: answer.medical_questions ?? [],
    compliance: answer.compliance ?? null,
    transcript: answer.transcript ?? '',
  };
}
