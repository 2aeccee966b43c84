import { useEffect, useState } from 'react';
import type { Query } from '@/core/client';
import { type ApiRead, useApi } from '@/core/reads';
import type { ChatHistory, ChatScope } from './types';

/** How often, and for how long, the answer is looked for that was still coming when the user left. */
const LOOK_EVERY_MS = 4_000;
const LOOK_FOR_MS = 120_000;

const endsWithQuestion = (latest: ChatHistory | null) =>
  !!latest?.turns?.length && latest.turns.at(-1)?.role !== 'assistant';

interface History {
  history: ApiRead<ChatHistory>;
  /** Its last question may still be answered. */
  looking: boolean;
}

/** A conversation as the server keeps it, read again each time that a screen opens with it. */
export function useHistory(query: Query): History {
  const [looking, setLooking] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setLooking(false), LOOK_FOR_MS);
    return () => clearTimeout(timer);
  }, []);
  const history = useApi<ChatHistory>('/chat', query, {
    onOpen: 'read',
    refetchInterval: (latest) => looking && endsWithQuestion(latest) && LOOK_EVERY_MS,
  });
  return { history, looking };
}

/** The same for every reader of a conversation, so that they share its copy in the cache. */
export const historyQuery = ({ customer, rep, about, topic }: ChatScope, draft = false): Query => ({
  customer,
  rep,
  about,
  ...(topic && { topic }),
  ...(draft && { draft: true }),
});
