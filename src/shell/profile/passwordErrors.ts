import { isShortPassword, LENGTH_RULE } from '@/services/session';
import type { NewPassword } from './types';

/** What is wrong with a new password so far. Spaces at its ends count for nothing. */
export function passwordErrors(typed: NewPassword): { new?: string; again?: string } {
  const password = typed.new.trim();
  return {
    new: typed.new && isShortPassword(typed.new) ? LENGTH_RULE : undefined,
    again: typed.again && typed.again.trim() !== password ? 'با رمز تازه یکی نیست' : undefined,
  };
}

export function canSend(typed: NewPassword): boolean {
  const errors = passwordErrors(typed);
  return !!typed.old && !!typed.new && !!typed.again && !errors.new && !errors.again;
}
