import { useAuth } from '@/services/session';

/** Where the user's area begins; for nobody, the sign-in screen. */
export function useHome() {
  const { user } = useAuth();
  if (!user) return '/login';
  return user.role === 'rep' ? '/rep' : '/admin';
}
