import { useEffect, useState } from 'react';
import { type ApiRead, useNoNet } from '@/core/reads';
import type { RepHomeData } from '@/services/rep-home';
import { useUser } from '@/services/session';
import { HOME_KEY, type KeptAnswer, keptAnswer } from './keptAnswers';

/** A rep before a doctor's door waits no longer for a bad line. */
const PATIENCE_MS = 2500;

/** The server has answered, and doesn't show it to this user. */
const isRefused = (error: ApiRead<unknown>['error']) => !!error && error.status >= 400 && error.status < 500;

/**
 * The phone's own copy of the home, where the server can't be reached or is slow. It stays until the first answer is
 * there: a server that is back still needs a while, or fails, and the rep may be typing.
 */
export function useStandIn<Home extends RepHomeData>(read: ApiRead<Home>): KeptAnswer<Home> | null {
  const { id } = useUser();
  const hasNoNet = useNoNet(read);
  const isWaiting = read.data === undefined && !isRefused(read.error);
  const [hasBegun, setHasBegun] = useState(false);
  const standsIn = isWaiting && (hasBegun || hasNoNet);
  if (standsIn !== hasBegun) setHasBegun(standsIn);

  const isPatient = isWaiting && !standsIn;
  useEffect(() => {
    if (!isPatient) return;
    const timer = setTimeout(() => setHasBegun(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [isPatient]);

  return standsIn ? keptAnswer<Home>(id, HOME_KEY) : null;
}
