import type { Account } from '@/core/client';
import { useAuth } from '@/services/session';

/** Where the user's area begins; for nobody, the sign-in screen. */
export function homeOf(user: Account | null) {
  if (!user) return '/login';
  return user.role === 'rep' ? '/rep' : '/admin';
}

export const useHomeAddress = () => homeOf(useAuth().user);
