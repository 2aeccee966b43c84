/** What the AI did for one task over the shown period. Missing numbers count as 0. */
export interface UsageRow {
  task: string;
  /** Requests. */
  n?: number | null;
  /** Answer times, in ms. */
  median?: number | null;
  slowest?: number | null;
  /** Answers of the fallback model. */
  fb?: number | null;
  errors?: number | null;
  /** Tokens in and out. */
  tin?: number | null;
  tout?: number | null;
  /** In dollars, estimated. */
  cost?: number | null;
}

export interface UsageShare {
  n?: number | null;
  cost?: number | null;
}

export interface RoleUsage extends UsageShare {
  /** "none": requests without a recorded user. */
  role: string;
  label: string;
  users?: number | null;
}

export interface UserUsage extends UsageShare {
  id: number | string;
  name: string;
  role_label?: string | null;
}

/** The AI provider's use and costs. */
export interface Usage {
  usage?: UsageRow[] | null;
  usage_total?: UsageRow | null;
  /** Names of tasks. */
  usage_labels?: Record<string, string> | null;
  /** The period that is counted. */
  usage_label?: string | null;
  /** Whose requests are counted. */
  usage_users_scope?: string | null;
  usage_periods?: { days: number | string; label: string }[] | null;
  usage_roles?: RoleUsage[] | null;
  usage_users?: UserUsage[] | null;
}

/** How many records of one kind came from where. */
export interface OriginRow {
  key: string;
  label: string;
  kivos?: number | null;
  app?: number | null;
  demo?: number | null;
}

export interface Origins {
  /** Whose data is counted. */
  scope?: string | null;
  /** From the older system; `until` is the day up to which its visits reach. */
  last_import?: { at: string; until?: string | null } | null;
  rows?: OriginRow[] | null;
  history?: { n?: number | null; since?: string | null; until?: string | null } | null;
  base?: BaseCounts | null;
}

/** The base data that all share. */
export interface BaseCounts {
  doctors?: number | null;
  /** Those with a medical council number. */
  council?: number | null;
  pharmacies?: number | null;
  centers?: number | null;
  contacts?: number | null;
  products?: number | null;
  messages?: number | null;
}

/** A look for records that need mending. */
export interface DataCheck {
  key: string;
  label: string;
  about?: string | null;
  /** How many it finds. */
  n?: number | null;
}

/** The answer of `/admin/settings`. */
export interface SettingsData extends Usage {
  stats?: {
    sources?: { source: string; label: string; n: number }[] | null;
    app_visits?: number | null;
    panel_visits?: number | null;
  } | null;
  origins?: Origins | null;
  /** The last day on which late visits need no approval. */
  late_grace_until?: string | null;
  ai_state?: { tone: 'ok' | 'warn' | 'bad'; text: string } | null;
  /** The models for analysis, and for speech. */
  llm?: string | null;
  stt?: string | null;
  ai_uses?: string[] | null;
  /** Doctors by how well their place is known. */
  geo?: { k: string | null; n: number }[] | null;
  checks?: DataCheck[] | null;
}
