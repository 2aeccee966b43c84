import type { HBar } from '@/core/kpi';
import type { TeamAiSummary } from '@/desk/summary';

/** The answer of `/admin/insights`: what needs attention in a team, over the last 30 days. */
export interface InsightsData {
  /** What the AI last said about the team. */
  last_ai?: TeamAiSummary | null;
  anomalies: Anomaly[];
  /** The same, with reps of whom the same is true together. */
  findings?: Finding[] | null;
  /** Reps who did nothing and planned nothing: nothing is said of them. */
  idle?: number | null;
  mix: Record<'reactions' | 'topics' | 'products', HBar[] | null>;
}

/** "bad" is serious, anything else a warning. */
type AnomalyLevel = string;

/** Something that the server's rules found in the work of one rep. */
export interface Anomaly {
  /** The name. */
  rep: string;
  level: AnomalyLevel;
  text: string;
}

export interface Finding {
  kind: string;
  level: AnomalyLevel;
  text: string;
  /** How many reps it is true of. */
  n: number;
  reps: { name: string }[];
}
