/** What the AI reads out of a report: the answer of `POST /extract`, and the result of an analysis after saving. */
export interface ExtractResult {
  products: string[];
  /** Approved chips, and other messages in their own words. */
  messages_delivered: string[];
  /** Of the approved texts that were presented. */
  message_ids?: number[] | null;
  /** This and the lists below that end in "cats" or "products" go by position. */
  message_cats?: string[] | null;
  objections: string[];
  objection_cats?: string[] | null;
  objection_products?: (string | null)[] | null;
  reaction: string | null;
  /** By product. */
  reactions?: Record<string, string> | null;
  summary: string;
  duration_minutes: number | null;
  mi: ExtractedMi[];
  followups: ExtractedFollowup[];
  /** The doctor's scientific questions. */
  medical_questions: string[];
  compliance: ComplianceFinding[] | null;
  proposals?: Proposals | null;
  /** Of the whole report. */
  transcript: string;
  parts?: TranscriptPart[] | null;
  warnings?: string[] | null;
  /** The report speaks of another doctor than the chosen one. */
  other_doctor?: boolean | null;
  doctor_mentioned?: string | null;
  /** What the report left out, as questions to the rep. */
  missing?: string[] | null;
  image_notes?: string[] | null;
  /** What an event without a type may become. */
  group_types?: string[] | null;
  /** Values for the visit type's own fields. */
  own?: Record<string, unknown> | null;
  asr_fixes?: { heard: string; fixed: string }[] | null;
}

export interface ExtractedMi {
  topic: string | null;
  detail: string;
  product?: string | null;
}

export interface ExtractedFollowup {
  action: string;
  due_days?: number | null;
}

/** The transcript of one voice upload. */
export interface TranscriptPart {
  id: number;
  transcript: string;
}

/** Requests that the report gives reason for. */
export interface Proposals {
  events?: ProposedEvent[];
  /** The doctor's grade as the report has it. */
  stated_rank?: string | null;
  /** The grade on record. */
  kivos_rank?: string | null;
  stated_ranks?: { product?: string | null; rank: string; kivos?: string | null }[];
}

export interface ProposedEvent {
  title: string;
  /** Null or empty until the rep chooses one. */
  type?: string | null;
  products?: string[];
  audience?: string | null;
}

/** A sentence of the report that may break the rules of pharmaceutical promotion. */
export interface ComplianceFinding {
  type: string;
  label: string;
  quote: string;
  note?: string | null;
  severity: 'high' | 'medium';
  /** The fixed rules, or the AI. */
  source: string;
}
