import { isRecord } from '../definitions/isRecord';

/**
 * The text of a date's input that is no date: the input holds it as `{ typed }`, so that the form can't be sent and nothing
 * typed is lost.
 */
export const unreadDate = (input: unknown): string | undefined =>
  isRecord(input) && typeof input.typed === 'string' ? input.typed : undefined;
