import type { BiAnswerContext } from '@/analytics/context';

/** A record, as texts by column. */
export interface BiRecord {
  cells: Record<string, string | number | null>;
  /** Its page in the app. */
  link?: string | null;
}

/** The records behind a number; `rows` are the first of them, all are in the CSV file. */
export interface BiDrillAnswer {
  title: string;
  metric: string;
  context?: Pick<BiAnswerContext, 'period' | 'scope' | 'chips'> | null;
  total: number;
  shown: number;
  /** Of their amounts or counts. */
  sum?: string | null;
  note?: string | null;
  /** Demonstration data. */
  mock?: boolean | null;
  columns: { key: string; label: string }[];
  rows: BiRecord[];
}
