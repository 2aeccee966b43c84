import { fa } from '@/core/format';
import type { NewPassword } from './types';

const SHORTEST = 6;

export const LENGTH_RULE = `دست‌کم ${fa(SHORTEST)} نویسه`;

/** What is wrong with a new password so far. Spaces at its ends count for nothing. */
export function passwordErrors(typed: NewPassword): { new?: string; again?: string } {
  const password = typed.new.trim();
  return {
    new: typed.new && password.length < SHORTEST ? LENGTH_RULE : undefined,
    again: typed.again && typed.again.trim() !== password ? 'با رمز تازه یکی نیست' : undefined,
  };
}

export function canSend(typed: NewPassword): boolean {
  const errors = passwordErrors(typed);
  return !!typed.old && !!typed.new && !!typed.again && !errors.new && !errors.again;
}
