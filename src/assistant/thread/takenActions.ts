import { useEffect } from 'react';
import { type ApiError, hasStayed, isOffline, isTurnedAway, leavesOpen, meansWait } from '@/core/client';
import { keptEach, textStore } from '@/core/files';
import { useUser } from '@/services/session';

/**
 * What came of the offered actions that the user took, by answer and place: null while the server hasn't told, and false
 * where its answer never came.
 */
type Taken = Record<string, string | null | false>;

/** An older conversation is hardly opened again. */
const MOST = 500;

const takenBy = keptEach<Taken>(textStore('assistant/taken-'), {
  empty: {},
  parse: (text) => JSON.parse(text),
  // the app may close before the answer comes
  text: (taken) =>
    JSON.stringify(
      Object.fromEntries(
        Object.entries(taken)
          .map(([name, end]) => [name, end ?? false])
          .slice(-MOST),
      ),
    ),
});

interface TakenAction {
  /** None when it can still be taken. */
  end: string | undefined;
  /** It may be done: whoever takes it once more without a look may have the plan twice. */
  isUnsure: boolean;
  /** Another screen, or this one when it was last open, has taken it and waits. */
  busy: boolean;
  /** Keeps in mind what comes of it, whether or not the screen is still there. */
  take: (work: Promise<string>) => Promise<string>;
}

/**
 * An action that was taken stays taken for as long as its conversation, or a second tap would double the plan.
 * Without a name it is forgotten with its screen.
 */
export function useTakenAction(name: string | null): TakenAction {
  const kept = takenBy(useUser().id);
  const taken = kept.useNow();
  useEffect(() => void kept.ready(), [kept]);
  const end = name === null ? undefined : taken?.[name];
  return {
    end: end || undefined,
    isUnsure: end === false,
    busy: name !== null && (taken === undefined || end === null),
    async take(work) {
      if (name === null) return work;
      const wasOffline = isOffline();
      const wasUnsure = end === false;
      void kept.change((all) => ({ ...all, [name]: null }));
      try {
        const text = await work;
        void kept.change((all) => ({ ...all, [name]: text }));
        return text;
      } catch (failure) {
        // a second try that the server hasn't judged, also for want of a session, says nothing of the first
        const mayBeMade = wasUnsure
          ? meansWait(failure) || isTurnedAway(failure as ApiError)
          : leavesOpen(failure) && !hasStayed(failure, wasOffline);
        void kept.change(({ [name]: _, ...others }) => (mayBeMade ? { ...others, [name]: false } : others));
        throw failure;
      }
    },
  };
}
