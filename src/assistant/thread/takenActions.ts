import { useEffect } from 'react';
import { keptEach, textStore } from '@/core/files';
import { useUser } from '@/services/session';

/** What came of the offered actions that the user took, by answer and place; null while the server hasn't told. */
type Taken = Record<string, string | null>;

/** An older conversation is hardly opened again. */
const MOST = 500;

const takenBy = keptEach<Taken>(textStore('assistant/taken-'), {
  empty: {},
  parse: (text) => JSON.parse(text),
  // what was under way when the app closed is offered again
  text: (taken) =>
    JSON.stringify(
      Object.fromEntries(
        Object.entries(taken)
          .filter(([, end]) => end !== null)
          .slice(-MOST),
      ),
    ),
});

interface TakenAction {
  /** None when it can still be taken. */
  end: string | null | undefined;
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
    end,
    busy: name !== null && (taken === undefined || end === null),
    async take(work) {
      if (name === null) return work;
      void kept.change((all) => ({ ...all, [name]: null }));
      try {
        const text = await work;
        void kept.change((all) => ({ ...all, [name]: text }));
        return text;
      } catch (failure) {
        void kept.change(({ [name]: _, ...others }) => others);
        throw failure;
      }
    },
  };
}
