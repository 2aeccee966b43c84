import { useConfirm } from '@/core/prompts';
import { useAuth } from '@/services/session';
import { useUnsent } from '@/shell/offline';
import { signOutQuestion } from './signOutQuestion';

/** Asks, and signs out. Settles when that is done. */
export function useSignOut(): () => Promise<void> {
  const { logout } = useAuth();
  const confirm = useConfirm();
  const unsent = useUnsent();
  return async () => {
    if (await confirm('خروج از حساب', signOutQuestion(unsent), 'خروج')) await logout();
  };
}
