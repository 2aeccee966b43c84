import { useRef } from 'react';
import { ApiError, api, leavesOpen, sessionNumber } from '@/core/client';
import { FOUND, LOOK_MS } from './lostAnswer';

interface Certain<Reply, Answer> {
  /** Given what the server holds, when that had to be looked up. */
  change: (now?: Answer) => Promise<Reply>;
  /** Whether what `path` gives is as the change makes it. */
  isMade: (now: Answer) => boolean;
  /** The change is made as well when `path` gives nothing any more. */
  takesAway?: boolean;
}

/**
 * For changes that say how something shall be, and add nothing when they are sent twice: after a lost answer, and before
 * the next try, it looks at `path` whether the change has arrived. Otherwise whoever has just saved would be told to do
 * it all again. For changes that add something there is `useSafeRetry`.
 */
export function useCertain<Answer>(path: string) {
  const isLost = useRef(false);

  return async <Reply>({
    change,
    isMade,
    takesAway = false,
  }: Certain<Reply, Answer>): Promise<Reply | typeof FOUND> => {
    const session = sessionNumber();
    const look = async (): Promise<{ now?: Answer; isThere: boolean }> => {
      try {
        const now = await api.with({ session }).get<Answer>(path, {}, LOOK_MS);
        return { now, isThere: isMade(now) };
      } catch (error) {
        if (error instanceof ApiError && error.status === 404) return { isThere: takesAway };
        throw error;
      }
    };
    const before = isLost.current ? await look() : undefined;
    isLost.current = false;
    if (before?.isThere) return FOUND;
    try {
      return await change(before?.now);
    } catch (error) {
      if (!leavesOpen(error)) throw error;
      const after = await look().catch(() => undefined);
      if (after?.isThere) return FOUND;
      isLost.current = true;
      throw error;
    }
  };
}
