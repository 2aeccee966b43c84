import { withoutHalfSpaces } from '@/core/client';
import type { ChatAnswer, StoredTurn } from './types';

/** What became of a question. */
export type QuestionOutcome =
  { state: 'pending' } | { state: 'done'; r: ChatAnswer } | { state: 'error' | 'stopped'; error: string };

/** A question asked on this screen, and its answer. */
export interface Exchange {
  key: string;
  question: string;
  /** How many turns the history had when it was asked; `UNKNOWN` until that can be told. */
  first: number;
  /** The same when it was last sent: only what comes after that can answer it. */
  sent: number;
  outcome: QuestionOutcome;
}

/** The phone's copy of the history may lack what was asked since. */
export const UNKNOWN = Number.POSITIVE_INFINITY;

/** One item of a conversation as it is drawn; `q` is the question to send again. */
export type ChatTurn =
  | { key: string; role: 'user'; text: string }
  | ({ key: string; role: 'answer'; q: string } & (
      | QuestionOutcome
      /** Asked before this screen appeared, and still without its answer. */
      | { state: 'awaited' }
    ));

/** The server takes no longer question. */
export const LONGEST_QUESTION = 1500;

export const answerKey = ({ key }: Exchange) => `${key}a`;

const turnsOf = (exchange: Exchange): ChatTurn[] => [
  { key: `${exchange.key}q`, role: 'user', text: exchange.question },
  { key: answerKey(exchange), role: 'answer', q: exchange.question, ...exchange.outcome },
];

/** A question goes by the id of its answer; the sign keeps a place from being taken for an id. */
const nameOf = (turn: StoredTurn | undefined, place: number) => turn?.id ?? `@${place}`;

export const storedTurns = (stored: readonly StoredTurn[]): ChatTurn[] =>
  stored.map((turn, place) => {
    const { id, role, sources, actions, table, feedback } = turn;
    const text = turn.text ?? '';
    if (role !== 'assistant') return { key: `hq${nameOf(stored[place + 1], place)}`, role: 'user', text };
    const r: ChatAnswer = { id, answer: text, sources, actions, tableHead: table, feedback };
    return { key: `ha${nameOf(turn, place)}`, role: 'answer', q: '', state: 'done', r };
  });

/** A question as the server keeps it, for comparing. */
const plain = (question: string) => withoutHalfSpaces(question.slice(0, LONGEST_QUESTION).trim());

const asks = (turn: ChatTurn | undefined, question: string) =>
  turn?.role === 'user' && plain(turn.text) === plain(question);

const answerIn = (turn: ChatTurn | undefined) =>
  turn?.role === 'answer' && turn.state === 'done' ? turn.r : undefined;

/** How many stored turns are older than this question: its tries stand at the end while they have no answer. */
export const turnsBefore = (stored: readonly ChatTurn[], question: string) =>
  stored.findLastIndex((turn) => !asks(turn, question)) + 1;

/**
 * The stored turns, then those of this screen. `looking`: the answer to the last stored question may still come. When the history was read again since they were asked, it holds them
 * too, perhaps with an answer that didn't reach the phone: each shows once, in its place on this screen.
 */
export function allTurns(stored: readonly ChatTurn[], own: readonly Exchange[], looking = false): ChatTurn[] {
  const doubled = new Set<ChatTurn | undefined>();
  const isLeft = (turn: ChatTurn | undefined) => turn !== undefined && !doubled.has(turn);
  const answerAt = (place: number) => {
    const next = stored[place + 1];
    return isLeft(next) ? answerIn(next) : undefined;
  };

  for (const { question, outcome } of own) {
    if (outcome.state !== 'done' || outcome.r.id == null) continue;
    const id = String(outcome.r.id);
    const place = stored.findIndex((turn) => String(answerIn(turn)?.id) === id);
    if (place < 0) continue;
    const asked = stored.slice(0, place).findLast((turn) => isLeft(turn) && asks(turn, question));
    doubled.add(stored[place]).add(asked);
  }

  const settled = own.map((exchange): Exchange => {
    const { question, outcome, sent } = exchange;
    if (outcome.state === 'done') return exchange;
    const tries = stored.flatMap((turn, at) =>
      at >= sent && isLeft(turn) && asks(turn, question) ? [at] : [],
    );
    // the latest is the one that waits; of a failed question any answer will do
    const place = outcome.state === 'pending' ? tries.at(-1) : tries.find(answerAt);
    const r = place === undefined ? undefined : answerAt(place);
    if (place === undefined || !r) return exchange;
    doubled.add(stored[place]).add(stored[place + 1]);
    return { ...exchange, outcome: { state: 'done', r } };
  });

  for (const { question, first } of own) {
    const from = Math.min(first, turnsBefore(stored, question));
    stored.forEach((turn, at) => {
      if (at >= from && asks(turn, question) && !answerAt(at)) doubled.add(turn);
    });
  }

  const left = stored.filter(isLeft);
  const last = left.at(-1);
  if (looking && last?.role === 'user' && last === stored.at(-1))
    left.push({ key: `${last.key}w`, role: 'answer', q: '', state: 'awaited' });
  return [...left, ...settled.flatMap(turnsOf)];
}
