import { shared } from '@/core/shared';
import type { NbaRating } from './types';

/** What was sent of each suggestion since the app was started, by its number. */
export const ratings = shared<ReadonlyMap<string, NbaRating>>(new Map());

export const keepRating = (sid: string, rating: NbaRating): void =>
  ratings.set(new Map(ratings.now()).set(sid, rating));

export const OTHER = 'سایر';

/** Why a suggestion wasn't useful, as the user has it in the form. */
export interface Complaint {
  reason: string | null;
  note: string;
}

/** "Other" says nothing without a note. */
export const canComplain = ({ reason, note }: Complaint): boolean =>
  note.trim() !== '' || (reason !== null && reason !== OTHER);

export const ratingOf = ({ reason, note }: Complaint): NbaRating => ({
  useful: false,
  reason: reason ?? OTHER,
  note: note.trim(),
});

export function ratingText({ useful, reason, note }: NbaRating): string {
  if (useful) return 'مفید بود';
  const why = [reason === OTHER && note ? null : reason, note].filter(Boolean);
  return `مفید نبود: ${why.join('؛ ')}`;
}
