/** The body of `POST /admin/types/{code}/steps/{id}/test`: with the samples that were typed, or with a record. */
export type StepTestBody = { settings: Readonly<Record<string, unknown>> } & (
  | { record_id: number }
  | { inputs: Readonly<Record<string, string>> }
);

/** What an AI step would do with it. Nothing of it is written anywhere. */
export interface StepTestResult {
  /** "ok", "failed", … */
  outcome: string;
  status_fa: string;
  values: readonly { key: string; label: string; text: string }[];
  /** For the manager. */
  note?: string | null;
  problems: readonly string[];
  /** What the rules for contents took away. */
  dropped: readonly unknown[];
  calls: number;
  tokens: number;
  /** Calls of the AI today, and how many there may be. */
  today: number;
  limit: number;
}
