import { createContext, type ReactNode, use, useEffect, useMemo } from 'react';
import type { Account } from '@/core/client';
import type { SessionState } from './SessionState';
import { login, logout, openLink, type Surroundings, startSession, switchMode } from './session';
import { useHeld } from './store';

const SessionContext = createContext<SessionState | null>(null);

interface Props extends Surroundings {
  children: ReactNode;
}

export function AuthProvider({ prepare, onCleared, onRestored, children }: Props) {
  const { ready, user, account, mode, canSwitch, fellBack } = useHeld();
  useEffect(() => startSession({ prepare, onCleared, onRestored }), [prepare, onCleared, onRestored]);

  // Screens that read the session rely on it staying the same object until something in it changes.
  const session = useMemo(
    () => ({
      ready,
      user,
      account,
      mode,
      canSwitch,
      switchMode,
      openLink,
      fellBack,
      login,
      logout,
    }),
    [ready, user, account, mode, canSwitch, fellBack],
  );
  return <SessionContext value={session}>{children}</SessionContext>;
}

export function useAuth(): SessionState {
  const session = use(SessionContext);
  if (!session) throw new Error('useAuth outside AuthProvider');
  return session;
}

/** For screens and workers that exist only while somebody is signed in. */
export function useUser(): Account {
  const { user } = useAuth();
  if (!user) throw new Error('useUser without a signed-in user');
  return user;
}
