import { rows } from '@/core/reads';
import { refOf } from '@/services/customers';
import type { FreeRequest, RequestRecord, RequestsAnswer } from '../types';

/** The requests that say the same: among them is a new one that has arrived. */
export const requestsLike = (
  answer: RequestsAnswer,
  { type, text, customer }: FreeRequest,
): RequestRecord[] =>
  rows(answer.rows).filter(
    (one) =>
      one.type === type &&
      one.text?.trim() === text &&
      (one.customer ? refOf(one.customer.ctype, one.customer.id) : '') === customer,
  );
