import { ApiError } from '@/core/client';

/** The server takes a far or late visit once the rep has said why. */
export const REASON_CODES: readonly (string | undefined)[] = ['reason_far', 'reason_late'];

export const wantsReason = (failure: unknown): failure is ApiError =>
  failure instanceof ApiError && REASON_CODES.includes(failure.code);
