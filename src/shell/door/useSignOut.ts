import { useConfirm } from '@/core/prompts';
import { useAuth, useUser } from '@/services/session';
import { countUnsent } from '@/shell/offline';
import { signOutQuestion } from './signOutQuestion';

/** Asks, and signs out. Settles when that is done. */
export function useSignOut(): () => Promise<void> {
  const { logout } = useAuth();
  const { id } = useUser();
  const confirm = useConfirm();
  return async () => {
    const question = signOutQuestion(await countUnsent(id));
    if (await confirm('خروج از حساب', question, 'خروج')) await logout();
  };
}
