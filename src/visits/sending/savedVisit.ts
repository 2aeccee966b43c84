import { noAnswer } from '@/core/client';
import type { VisitReply } from './types';

/** What shows visits: read anew when one has reached the server. */
export const VISIT_PATHS = [
  '/visits',
  '/rep/home',
  '/rep/analyses',
  '/customers',
  '/followups',
  '/calendar',
  '/map',
  '/near',
  '/requests',
  '/activities',
  '/me',
] as const;

/**
 * The answer to a visit that the server has stored. Any other one, such as a gateway's page, counts as none: the
 * visit stays on the phone, and the server knows it by its client id if it did arrive.
 */
export function savedVisit(answer: Partial<VisitReply> | null | undefined): VisitReply {
  if (!answer?.id) throw noAnswer('unreachable');
  return { ...answer, id: answer.id, message: answer.message ?? '' };
}
