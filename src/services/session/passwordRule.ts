import { fa } from '@/core/format';

const SHORTEST = 6;

/** What a new password has to have, in words. */
export const LENGTH_RULE = `دست‌کم ${fa(SHORTEST)} نویسه`;

/** Spaces at its ends count for nothing. */
export const isShortPassword = (typed: string): boolean => typed.trim().length < SHORTEST;
