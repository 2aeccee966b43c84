import type { ReactNode } from 'react';
import { sessionNumber } from '@/core/client';
import { useReasonPrompt } from '@/core/prompts';
import type { AskReason } from '@/services/refreshes';

interface Reasons {
  /** Asks for the reason, or the note, that goes with a change. `of` names that change. */
  askFor: (of: string) => AskReason;
  /** Sends the change with what was typed for it. */
  send: <Reply>(of: string, typed: string | undefined, call: () => Promise<Reply>) => Promise<Reply>;
  node: ReactNode;
}

/** By change: its user may have left the page before the change fails, or sent another one beside it. */
const lost = new Map<string, string>();

const nameOf = (of: string) => `${sessionNumber()} ${of}`;

/** What was typed and didn't reach the server stands in the field when it is asked for again. */
export function useReasons(): Reasons {
  const { ask, node } = useReasonPrompt();
  return {
    askFor: (of) => (title, hint) => ask(title, hint, lost.get(nameOf(of))),
    send: async (of, typed, call) => {
      const name = nameOf(of);
      if (typed) lost.set(name, typed);
      const reply = await call();
      lost.delete(name);
      return reply;
    },
    node,
  };
}
