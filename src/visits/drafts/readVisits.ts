import type { Account } from '@/core/client';
import { useUser } from '@/services/session';
import { drafts } from './book';
import { readAnswers, useAnswersRead } from './keptAnswers';

/** Reads what the visit form needs at once. An empty form that came first would take the last draft's place. */
export const readVisits = ({ id }: Account) => Promise.all([drafts.ready(id), readAnswers(id)]);

/** Whether that is done. It may take a slow phone longer than the app waits at its start. */
export function useVisitsRead(): boolean {
  const { id } = useUser();
  const book = drafts.useBook(id);
  const areAnswersRead = useAnswersRead(id);
  return !!book && areAnswersRead;
}
