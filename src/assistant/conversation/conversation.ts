import { answerKey, type Exchange, type Outcome } from './turns';
import type { ChatAnswer, ChatHistory } from './types';

/** What a screen knows of its conversation besides the history. */
export interface Conversation {
  /** Asked since the screen appeared. */
  own: readonly Exchange[];
  /** How many were asked; goes on after a restart, so that no key comes twice. */
  asked: number;
  /** The next questions that the latest answer offers; null where those of the history are offered. */
  suggested: readonly string[] | null;
  /** The last history of a conversation that was ended: the new one may still have to be read. */
  ended: ChatHistory | undefined;
}

export const NEW: Conversation = { own: [], asked: 0, suggested: null, ended: undefined };

export type ChatEvent =
  | { type: 'asked'; question: string; known: number }
  /** `key` is that of the answer. */
  | { type: 'retried'; key: string }
  | { type: 'answered'; answer: ChatAnswer }
  | { type: 'failed'; error: string; stopped: boolean }
  | { type: 'restarted'; history: ChatHistory | undefined };

/** One question waits at a time, so whatever comes is about that one. */
const settle = (own: readonly Exchange[], outcome: Outcome) =>
  own.map((one) => (one.outcome.state === 'pending' ? { ...one, outcome } : one));

export function conversation(state: Conversation, event: ChatEvent): Conversation {
  const { own, asked } = state;
  switch (event.type) {
    case 'asked': {
      const { question, known } = event;
      const added: Exchange = { key: `t${asked}`, question, known, outcome: { state: 'pending' } };
      return { ...state, own: [...own, added], asked: asked + 1 };
    }
    case 'retried':
      return {
        ...state,
        own: own.map((one) =>
          answerKey(one) === event.key ? { ...one, outcome: { state: 'pending' } } : one,
        ),
      };
    case 'answered': {
      const { answer } = event;
      return { ...state, own: settle(own, { state: 'done', r: answer }), suggested: answer.suggested ?? [] };
    }
    case 'failed': {
      const { error, stopped } = event;
      const outcome: Outcome = { state: stopped ? 'stopped' : 'error', error };
      return { ...state, own: settle(own, outcome), suggested: null };
    }
    case 'restarted':
      return { ...NEW, asked, ended: event.history };
  }
}
