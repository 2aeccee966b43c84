import type { ResultTable, StoredTurn } from '@/assistant/conversation/types';

/** What somebody asked the assistant about one subject, and what it answered. */
export interface Conversation {
  personId: string;
  /** They asked as a rep: their manager may read it. */
  isRep: boolean;
  /** Such as "doctor:17". */
  customer: string | null;
  visitId: number | null;
  turns: Turn[];
}

export interface Turn extends StoredTurn {
  whole?: ResultTable | null;
  at: string;
  /** "bale" for the messenger. */
  channel?: string;
  /** The kinds of data that the assistant looked at: keys of `toolNames`. */
  tools?: string[];
  /** What the rules found in the answer. */
  flags?: { type: string; quote: string }[];
  blocked?: boolean;
  /** Of the rating. */
  note?: string;
}

/** Every conversation by whose and about what it is. */
export interface Conversations {
  of: Map<string, Conversation>;
  /** The number of the newest turn. */
  last: number;
}

export const toolNames = {
  customer: 'پرونده پزشک',
  visits: 'ویزیت‌ها',
  followups: 'پیگیری‌ها',
  plan: 'برنامه ماه',
  kpis: 'شاخص‌ها',
};
