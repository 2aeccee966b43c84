import { useEffect, useEffectEvent, useReducer, useRef, useState } from 'react';
import { api, currentMode, whileItLasts } from '@/core/client';
import { type ApiRead, changeRead, rows } from '@/core/reads';
import { errorText } from '@/core/status';
import { conversation, NEW } from './conversation';
import { allTurns, answerKey, type ChatTurn, LONGEST_QUESTION, storedTurns, UNKNOWN } from './turns';
import type { ChatAnswer, ChatHistory, ChatScope, Question } from './types';
import { historyQuery, useHistory } from './useHistory';
import { withAnswer } from './withAnswer';

export interface ChatGiven extends Partial<ChatScope> {
  /** Goes with each question; it doesn't name the conversation. */
  period?: string;
  /** The visit form's own conversation about its customer. */
  draft?: boolean;
}

export interface Chat {
  history: ApiRead<ChatHistory>;
  turns: readonly ChatTurn[];
  /** The questions on offer. */
  starters: readonly string[];
  ask: (question: string) => void;
  /** Asks the question of a failed or stopped answer again, in its place. */
  retry: (key: string, question: string) => void;
  stop: () => void;
  /** Rejects when the server didn't start the conversation afresh. */
  restart: () => Promise<void>;
  restarting: boolean;
  /** A question waits, or the conversation is being started afresh: nothing can be asked. */
  busy: boolean;
  customer: string;
  /** What the conversation is about, as the server names it. */
  label: string | undefined;
}

/** Whoever shows several conversations after another gives each a holder of its own, by `key`. */
export function useChat(given: ChatGiven, context?: () => unknown): Chat {
  const { customer = '', rep = '', about = '', topic = '', period, draft } = given;
  const scope: ChatScope = { customer, rep, about, topic };
  const query = historyQuery(scope, draft);
  const { history, looking } = useHistory(query);
  const [{ own, suggested }, tell] = useReducer(conversation, NEW);
  const [restarting, setRestarting] = useState(false);
  // Known at once: a second tap can come before the next drawing.
  const running = useRef<AbortController>(null);

  const latest = history.data;
  // made apart from the rest, so that a question doesn't draw all earlier answers anew
  const stored = storedTurns(rows(latest?.turns));

  const isCurrent = latest !== undefined && !history.isFetching && !history.isError;
  const sent = isCurrent ? stored.length : UNKNOWN;
  const isUnsure = own.some((one) => one.sent === UNKNOWN);
  const learn = useEffectEvent(() => tell({ type: 'read', stored }));
  useEffect(() => {
    if (isUnsure && isCurrent) learn();
  }, [isUnsure, isCurrent]);

  const send = (text: string) => {
    const control = new AbortController();
    running.current = control;
    const question: Question = {
      question: text.slice(0, LONGEST_QUESTION),
      ...scope,
      ...(period && { period }),
      draft: context?.() ?? null,
    };
    const failed = (error: unknown) => {
      running.current = null;
      tell({ type: 'failed', error: errorText(error), stopped: control.signal.aborted });
    };
    const mode = currentMode();
    whileItLasts(api.post<ChatAnswer>('/chat', question, control.signal)).then((answer) => {
      // an answer that was cut off on its way has no text
      if (answer?.answer === undefined) return failed(answer);
      running.current = null;
      tell({ type: 'answered', answer });
      // the screen may be gone: the next one begins with what the phone holds, which in the other mode is another history
      if (currentMode() === mode) changeRead('/chat', query, withAnswer(question.question, answer));
    }, failed);
  };

  const ask = (text: string) => {
    const question = text.trim();
    if (!question || running.current) return;
    tell({ type: 'asked', question, sent });
    send(question);
  };

  const retry = (key: string, question: string) => {
    if (running.current) return;
    tell({ type: 'retried', key, sent });
    send(question);
  };

  const restart = () => {
    if (running.current) return Promise.resolve();
    running.current = new AbortController();
    setRestarting(true);
    return whileItLasts(api.post('/chat/new', scope))
      .then(() => {
        tell({ type: 'restarted' });
        changeRead<ChatHistory>('/chat', query, (copy) => ({ ...copy, turns: [] }));
        return history.refetch();
      })
      .finally(() => {
        running.current = null;
        setRestarting(false);
      });
  };

  const turns = allTurns(stored, own, looking);
  const waiting = own.find(({ outcome }) => outcome.state === 'pending');
  const answered =
    waiting &&
    turns.some((turn) => turn.key === answerKey(waiting) && turn.role === 'answer' && turn.state === 'done');
  useEffect(() => {
    // The answer came with the history. The call for it may hang for good on a connection that is gone.
    if (answered) running.current?.abort();
  }, [answered]);

  const busy = restarting || waiting !== undefined;
  return {
    history,
    turns,
    starters: busy ? [] : (suggested ?? latest?.starters ?? []),
    ask,
    retry,
    stop: () => running.current?.abort(),
    restart,
    restarting,
    busy,
    customer,
    label: latest?.about?.label,
  };
}
