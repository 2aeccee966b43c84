import { useEffect, useState } from 'react';
import { type ApiRead, useNoNet } from '@/core/reads';
import type { RepHomeData } from '@/services/rep-home';
import { useUser } from '@/services/session';
import { HOME_KEY, type KeptAnswer, keptAnswer } from './keptAnswers';

/** A rep before a doctor's door waits no longer for a bad line. */
const PATIENCE_MS = 2000;

/** The server has answered, and doesn't show it to this user. */
const isRefused = (error: ApiRead<unknown>['error']) => !!error && error.status >= 400 && error.status < 500;

/**
 * Whether what the phone has itself stands in for a read, because the server can't be reached or is slow. It does until the
 * first answer is there: a server that is back still needs a while, or fails, and the rep may be typing. `subject` is whom
 * the read is about: another one is waited for anew, and null is nobody.
 */
export function useStandsIn(read: ApiRead<unknown>, subject: string | null): boolean {
  const hasNoNet = useNoNet(read);
  const isWaiting = subject !== null && read.data === undefined && !isRefused(read.error);
  const [begun, setBegun] = useState<string | null>(null);
  const standsIn = isWaiting && (begun === subject || hasNoNet);
  const standsInFor = standsIn ? subject : null;
  if (standsInFor !== begun) setBegun(standsInFor);

  const isPatient = isWaiting && !standsIn;
  useEffect(() => {
    if (!isPatient) return;
    const timer = setTimeout(() => setBegun(subject), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [isPatient, subject]);

  return standsIn;
}

/** The phone's own copy of the home, while it stands in for the server's. */
export function useStandIn<Home extends RepHomeData>(read: ApiRead<Home>): KeptAnswer<Home> | null {
  const { id } = useUser();
  return useStandsIn(read, HOME_KEY) ? keptAnswer<Home>(id, HOME_KEY) : null;
}
