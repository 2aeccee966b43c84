import type { Cell } from '@/assistant/conversation/types';

/** The answer of `/admin/ai-reports`. */
export interface AiReportList {
  /** How many reports the user may ask for today, and how many of them are gone. */
  cap: number;
  used: number;
  /** Requests to begin with. */
  examples?: string[] | null;
  /** The user's own. */
  reports: AiReportEntry[];
}

export interface AiReportEntry {
  id: number;
  /** "queued", "running", "done" or "failed". */
  status: string;
  status_fa: string;
  /** None until the server has named it. */
  title?: string | null;
  /** What the user asked for. */
  request: string;
  /** Why it failed. */
  error?: string | null;
  created_at: string;
}

/** The answer of `/admin/ai-reports/{id}`. */
export interface AiReport extends AiReportEntry {
  /** None until it is made. */
  report?: AiReportContent | null;
  /** Names the conversation about it. */
  about?: string | null;
}

export interface AiReportContent {
  title: string;
  request: string;
  made_at: string;
  summary: string;
  /** The AI model that wrote it. */
  model: string;
  sections: ReportSection[];
  sources: ReportSource[];
  /** All of it as one HTML text. */
  document?: string | null;
}

export interface ReportSection {
  heading: string;
  text: string;
  chart?: ReportChart | null;
  table?: ReportTable | null;
}

export interface ReportChart {
  /** "line"; anything else is drawn as bars. */
  kind: string;
  /** What the labels and the values are. */
  x: string;
  y: string;
  points: [label: Cell, value: number | null][];
  /** The id of a source. */
  source: string;
}

export interface ReportTable {
  columns: string[];
  rows: Cell[][];
  /** Rows of the whole result; a text where the server words it. */
  total?: number | string | null;
  source: string;
}

/** A query that the report took its numbers from. */
export interface ReportSource {
  /** "q" and a number. */
  id: string;
  purpose?: string | null;
  total: number | string;
  /** The text says where it used it. */
  cited: boolean;
  sql: string;
}
