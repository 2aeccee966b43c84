import { isRecord } from '../definitions/isRecord';

/** What a date's input holds while its text is no date: the form can't be sent, and nothing typed is lost. */
export interface UnreadDate {
  typed: string;
}

export const unreadDate = (input: unknown): string | undefined =>
  isRecord(input) && typeof input.typed === 'string' ? input.typed : undefined;
