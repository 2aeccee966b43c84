import { answerKey, type ChatTurn, type Exchange, type QuestionOutcome, turnsBefore, UNKNOWN } from './turns';
import type { ChatAnswer } from './types';

/** What a screen knows of its conversation besides the history. */
export interface Conversation {
  /** Asked since the screen appeared. */
  own: readonly Exchange[];
  /** How many were asked; goes on after a restart, so that no key comes twice. */
  asked: number;
  /** The next questions that the latest answer offers; null where those of the history are offered. */
  suggested: readonly string[] | null;
}

export const NEW: Conversation = { own: [], asked: 0, suggested: null };

export type ChatEvent =
  /** `sent`: how many turns the history has now, or `UNKNOWN`. */
  | { type: 'asked'; question: string; sent: number }
  /** `key` is that of the answer. */
  | { type: 'retried'; key: string; sent: number }
  | { type: 'answered'; answer: ChatAnswer }
  | { type: 'failed'; error: string; stopped: boolean }
  /** The history that was awaited when something was asked. */
  | { type: 'read'; stored: readonly ChatTurn[] }
  | { type: 'restarted' };

/** One question waits at a time, so whatever comes is about that one. */
const settle = (own: readonly Exchange[], outcome: QuestionOutcome) =>
  own.map((one) => (one.outcome.state === 'pending' ? { ...one, outcome } : one));

export function conversation(state: Conversation, event: ChatEvent): Conversation {
  const { own, asked } = state;
  switch (event.type) {
    case 'asked': {
      const { question, sent } = event;
      const outcome: QuestionOutcome = { state: 'pending' };
      const added: Exchange = { key: `t${asked}`, question, first: sent, sent, outcome };
      return { ...state, own: [...own, added], asked: asked + 1 };
    }
    case 'retried': {
      const { key, sent } = event;
      return {
        ...state,
        own: own.map((one) =>
          answerKey(one) === key ? { ...one, sent, outcome: { state: 'pending' } } : one,
        ),
      };
    }
    case 'answered': {
      const { answer } = event;
      return { ...state, own: settle(own, { state: 'done', r: answer }), suggested: answer.suggested ?? [] };
    }
    case 'failed': {
      const { error, stopped } = event;
      const outcome: QuestionOutcome = { state: stopped ? 'stopped' : 'error', error };
      return { ...state, own: settle(own, outcome), suggested: null };
    }
    case 'read':
      return {
        ...state,
        own: own.map((one) => {
          const before = turnsBefore(event.stored, one.question);
          const known = (count: number) => (count === UNKNOWN ? before : count);
          return { ...one, first: known(one.first), sent: known(one.sent) };
        }),
      };
    case 'restarted':
      return { ...NEW, asked };
  }
}
