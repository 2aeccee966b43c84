/** What the AI made of a record. */
export interface AiRun {
  id: number;
  /** "queued" and "running" wait; "flagged" is a note for the manager; all others have ended. */
  status: string;
  status_fa: string;
  note?: string | null;
  /** What it would write into the record's fields. */
  values?: readonly AiValue[] | null;
  /** The viewer may take the values into the record. */
  can_use?: boolean | null;
}

export interface AiValue {
  key: string;
  label: string;
  text: string;
}

/** The answer of `GET /records/{id}/ai`. */
export interface AiRunsAnswer {
  runs?: readonly AiRun[] | null;
}

/** Takes a run's values into the record, or puts the run aside. */
export type RunAnswer = 'use' | 'dismiss';
