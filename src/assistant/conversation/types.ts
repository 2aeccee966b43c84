/**
 * What names one conversation that the server keeps. Every text is empty where it doesn't apply; a customer is
 * written "doctor:17".
 */
export interface ChatScope {
  customer: string;
  rep: string;
  /** One output of the assistant or one record: a kind and an id, such as "visit:17". */
  about: string;
  /** A manager's topic: "product:", "line:" or "province:" and a name. */
  topic: string;
}

/** The answer of `/chat`. */
export interface ChatHistory {
  /** The oldest first. */
  turns?: StoredTurn[] | null;
  /** Questions that are offered before anything is asked. */
  starters?: string[] | null;
  about?: { label: string } | null;
  topic?: { label: string } | null;
  /** What a manager may choose as topic. */
  topics?: { lines?: string[] | null; provinces?: string[] | null; products?: string[] | null } | null;
}

export interface StoredTurn {
  id?: number | null;
  role: 'user' | 'assistant';
  text: string | null;
  sources?: string[] | null;
  actions?: ChatAction[] | null;
  table?: TableHead | null;
  feedback?: Rating;
}

/** Useful, not useful, not rated. */
export type Rating = 1 | -1 | null;

/** The body of a question. */
export interface Question extends ChatScope {
  question: string;
  /** What a manager's numbers are measured over. */
  period?: string;
  /** The visit form that the question is asked in. */
  draft: unknown;
}

export interface ChatAnswer {
  /** None where the server didn't store the answer. */
  id?: number | null;
  answer: string | null;
  sources?: string[] | null;
  suggested?: string[] | null;
  actions?: ChatAction[] | null;
  flags?: string[] | null;
  table?: ResultTable | null;
  /** Of a table that is fetched on demand. */
  tableHead?: TableHead | null;
  /** The rules for scientific content replaced the text. */
  blocked?: boolean;
  feedback?: Rating;
}

export interface TableHead {
  title?: string | null;
  total?: number | string | null;
}

export type Cell = number | string | null;

export interface ResultTable extends TableHead {
  columns?: string[] | null;
  rows?: Cell[][] | null;
}

/** Something that an answer offers to do for the user. It goes back to the server as it came. */
export type ChatAction = OfferedFollowup | OfferedVisit;

interface OfferedFollowup {
  type: 'add_followup';
  action: string | null;
  /** Days from today. */
  due_days?: number | null;
}

interface OfferedVisit {
  type: 'plan_visit';
  /** Days from today. */
  days?: number | null;
  label?: string | null;
  /** When it isn't the conversation's. */
  customer?: string | null;
}
