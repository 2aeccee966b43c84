import { type Account, accountOf } from '@/core/client';

const ROLES = ['rep', 'manager', 'admin'];

/**
 * The account in its real role, with its id as a text, or null when the answer names nobody whom the app
 * could show an area to.
 */
export function usableAccount(user: unknown): Account | null {
  if (typeof user !== 'object' || user === null) return null;
  const account = accountOf(user as Account);
  const id = String(account.id ?? '');
  return id && ROLES.includes(account.role) ? { ...account, id } : null;
}
