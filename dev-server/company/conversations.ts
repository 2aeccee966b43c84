import type { ResultTable, StoredTurn } from '@/assistant/conversation/types';

/** What somebody asked the assistant about one subject, and what it answered. */
export interface Conversation {
  personId: string;
  turns: (StoredTurn & { whole?: ResultTable | null })[];
}

/** Every conversation by whose and about what it is. */
export interface Conversations {
  of: Map<string, Conversation>;
  /** The number of the newest turn. */
  last: number;
}
