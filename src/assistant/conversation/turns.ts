import type { ChatAnswer, StoredTurn } from './types';

/** What became of a question. */
export type Outcome =
  { state: 'pending' } | { state: 'done'; r: ChatAnswer } | { state: 'error' | 'stopped'; error: string };

/** A question asked on this screen, and its answer. */
export interface Exchange {
  key: string;
  question: string;
  /** How many turns the history had when it was asked; infinite when that wasn't known. */
  known: number;
  outcome: Outcome;
}

/** One item of a conversation as it is drawn; `q` is the question to send again. */
export type ChatTurn =
  { key: string; role: 'user'; text: string } | ({ key: string; role: 'answer'; q: string } & Outcome);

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
    const { id, role, text, sources, actions, table, feedback } = turn;
    if (role !== 'assistant') return { key: `hq${nameOf(stored[place + 1], place)}`, role: 'user', text };
    const r: ChatAnswer = { id, answer: text, sources, actions, tableHead: table, feedback };
    return { key: `ha${nameOf(turn, place)}`, role: 'answer', q: '', state: 'done', r };
  });

/** A question as the server keeps it, for comparing. */
const plain = (question: string) => question.slice(0, LONGEST_QUESTION).trim().replaceAll('\u200c', '');

const answerIn = (turn: ChatTurn | undefined) =>
  turn?.role === 'answer' && turn.state === 'done' ? turn.r : undefined;

/**
 * The stored turns, then those of this screen. When the history was read again since they were asked, it holds them
 * too, perhaps with an answer that didn't reach the phone: each shows once, in its place on this screen.
 */
export function allTurns(stored: readonly ChatTurn[], own: readonly Exchange[]): ChatTurn[] {
  const doubled = new Set<ChatTurn | undefined>();
  const asks = (turn: ChatTurn, question: string) =>
    turn.role === 'user' && !doubled.has(turn) && plain(turn.text) === plain(question);

  for (const { question, outcome } of own) {
    if (outcome.state !== 'done' || outcome.r.id == null) continue;
    const answer = stored.findIndex((turn) => answerIn(turn)?.id === outcome.r.id);
    if (answer < 0) continue;
    doubled.add(stored[answer]).add(stored.slice(0, answer).findLast((turn) => asks(turn, question)));
  }

  const settle = (exchange: Exchange): Exchange => {
    const { question, outcome, known } = exchange;
    const place = stored.findLastIndex(
      (turn, at) => (at >= known || at === stored.length - 1) && asks(turn, question),
    );
    const next = stored[place + 1];
    const r = answerIn(next);
    // answered here after the history was read, which then holds the question alone
    if (place < 0 || (r && outcome.state === 'done')) return exchange;
    doubled.add(stored[place]);
    if (!r || doubled.has(next)) return exchange;
    doubled.add(next);
    return { ...exchange, outcome: { state: 'done', r } };
  };
  // the latest first: the same question may have been asked before
  const settled = [...own].reverse().map(settle).reverse();

  return [...stored.filter((turn) => !doubled.has(turn)), ...settled.flatMap(turnsOf)];
}
