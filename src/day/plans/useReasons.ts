import { type ReactNode, useRef } from 'react';
import { useReasonPrompt } from '@/core/prompts';
import type { AskReason } from '@/services/refreshes';

interface Reasons {
  /** Asks for the reason, or the note, that goes with a change. `of` names that change. */
  askFor: (of: string) => AskReason;
  /** Sends the change with what was typed for it. */
  send: <Reply>(of: string, typed: string | undefined, call: () => Promise<Reply>) => Promise<Reply>;
  node: ReactNode;
}

/** What was typed and didn't reach the server stands in the field when it is asked for again. */
export function useReasons(): Reasons {
  const { ask, node } = useReasonPrompt();
  const lost = useRef<{ of: string; typed: string }>(undefined);
  return {
    askFor: (of) => (title, hint) =>
      ask(title, hint, lost.current?.of === of ? lost.current.typed : undefined),
    send: async (of, typed, call) => {
      if (typed) lost.current = { of, typed };
      const reply = await call();
      lost.current = undefined;
      return reply;
    },
    node,
  };
}
