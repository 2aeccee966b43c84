import { useRef, useState } from 'react';
import { api, path, runningVersion, whileItLasts } from '@/core/client';
import { fetchAgain } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import { type Conversation, conversationAfter, NEW, type SupportEvent } from './conversation';
import type { SupportQuestion, SupportReply, SupportThreadDetail } from './types';

export interface SupportConversation {
  conversation: Conversation;
  /** False when it isn't taken: then the text stays where it was typed. `again` is the key of a failed item. */
  send: (text: string, again?: string) => boolean;
  open: (thread: number) => void;
  restart: () => void;
}

/** `screen` goes with every message. */
export function useConversation(screen: string): SupportConversation {
  const toast = useToast();
  const [conversation, setConversation] = useState(NEW);
  // Known at once: a second tap can come before the next drawing.
  const latest = useRef(NEW);

  const tell = (event: SupportEvent): boolean => {
    const next = conversationAfter(latest.current, event);
    if (next === latest.current) return false;
    latest.current = next;
    setConversation(next);
    return true;
  };

  const send = (text: string, again?: string) => {
    const { thread } = latest.current;
    if (!tell({ type: 'sent', text, at: new Date().toISOString(), again })) return false;
    const client = ['android', runningVersion()].filter(Boolean).join(' ');
    const question: SupportQuestion = { text, thread_id: thread, screen, client };
    const failed = (error: unknown) => tell({ type: 'failed', text, error: errorText(error) });
    whileItLasts(api.post<SupportReply>('/support/messages', question)).then((reply) => {
      // cut off on its way
      if (!reply.answer) return failed(reply);
      tell({ type: 'answered', reply });
      void fetchAgain('/support');
    }, failed);
    return true;
  };

  const open = (thread: number) => {
    const opening = latest.current.count;
    if (!tell({ type: 'opening' })) return;
    const failed = (error: unknown) => {
      if (tell({ type: 'notOpened', opening })) toast(errorText(error), 'red');
    };
    whileItLasts(api.get<SupportThreadDetail>(path('support', 'threads', thread))).then((detail) => {
      if (!detail?.messages) return failed(detail);
      tell({ type: 'opened', opening, detail });
    }, failed);
  };

  return { conversation, send, open, restart: () => void tell({ type: 'restarted' }) };
}
