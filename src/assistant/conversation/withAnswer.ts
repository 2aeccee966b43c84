import type { ChatAnswer, ChatHistory, StoredTurn } from './types';

/** The history as the server will tell it: with this question and its answer. */
export const withAnswer =
  (question: string, { id, answer, sources, actions, table, tableHead, feedback }: ChatAnswer) =>
  (history: ChatHistory | undefined): ChatHistory | undefined => {
    const turns = history?.turns ?? [];
    if (!history || id == null || turns.some((turn) => String(turn.id) === String(id))) return history;
    const head = table ? { title: table.title, total: table.total } : tableHead;
    const last = turns.at(-1);
    const asked: StoredTurn[] =
      last?.role === 'user' && last.text === question ? [] : [{ role: 'user', text: question }];
    const answered: StoredTurn = {
      id,
      role: 'assistant',
      text: answer,
      sources,
      actions,
      table: head,
      feedback,
    };
    return { ...history, turns: [...turns, ...asked, answered] };
  };
