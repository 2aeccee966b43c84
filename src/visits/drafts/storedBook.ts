import { isRecord } from '@/records/definitions';
import { storedState, type VisitFormState } from '@/visits/state';
import type { DraftEntry, DraftsBook } from './types';

export const newDraftId = (): string =>
  `d${Date.now().toString(36)}${Math.random().toString(36).slice(2, 6).padEnd(4, '0')}`;

/** A visit as it was stored, also by an older app: then one reaction stood for all products. */
function storedVisit(s: Partial<VisitFormState>): VisitFormState {
  const { products, reaction, edited } = storedState(s);
  const shared = reaction ? products.map((product) => [product, reaction]) : [];
  return storedState({
    ...s,
    reactions: s.reactions ?? Object.fromEntries(shared),
    reactMine: s.reactMine ?? (!s.reactions && edited.reaction ? products : []),
  });
}

/** What was being sent when the app ended goes out again: the server knows it by its client id. */
const storedEntry = (entry: DraftEntry): DraftEntry => ({
  ...entry,
  s: storedVisit(entry.s),
  state: entry.state === 'sending' ? 'queued' : entry.state,
});

/** Throws at a text that is no book: it may still hold visits that wait. */
export function parseBook(text: string): DraftsBook {
  const book: unknown = JSON.parse(text);
  if (isRecord(book) && book.v === 1 && isRecord(book.s)) {
    const id = newDraftId();
    return {
      v: 2,
      current: id,
      entries: [storedEntry({ id, at: Number(book.at), state: 'draft', s: book.s as never })],
    };
  }
  if (!isRecord(book) || book.v !== 2 || !Array.isArray(book.entries)) throw new Error('no book of visits');
  const entries = (book.entries as DraftEntry[]).filter((entry) => isRecord(entry?.s)).map(storedEntry);
  const current = entries.some(({ id }) => id === book.current) ? (book.current as string) : null;
  return { v: 2, current, entries };
}
