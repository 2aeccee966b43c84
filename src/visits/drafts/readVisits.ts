import type { Account } from '@/core/client';
import { useUser } from '@/services/session';
import { drafts } from './book';
import { readAnswers, useAnswersRead } from './keptAnswers';
import { addLeftPhoto } from './leftPhoto';
import { readStored } from './madeVisits';

/** Reads what the visit form needs at once. An empty form that came first would take the last draft's place. */
export async function readVisits({ id }: Account): Promise<void> {
  await Promise.all([drafts.ready(id), readAnswers(id), readStored(id)]);
  await addLeftPhoto(id);
}

/** Whether that is done. It may take a slow phone longer than the app waits at its start. */
export function useVisitsRead(): boolean {
  const { id } = useUser();
  const book = drafts.useBook(id);
  const areAnswersRead = useAnswersRead(id);
  return !!book && areAnswersRead;
}
