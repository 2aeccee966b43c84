import type { GradeMap } from '@/periods/model';

/** What a doctor's grade means for planning. */
export interface GradeRules {
  /** Visits a month; 0 is never due. */
  per_month: GradeMap;
  /** How much each grade adds to a doctor's priority. */
  weights?: GradeMap | null;
  /** The grades that reps give, the best first; the server's own choice where it is missing. */
  scale?: string[] | null;
  /** Whether the overall grade comes from the products of the rep's line, or from all. */
  overall: 'line' | 'best';
  /** The products that each line grades; a line without any list takes the server's guess. */
  line_products: Record<string, string[] | undefined>;
}

/** What the rules cause over the next three months. */
export interface WorkloadEstimate {
  need: number;
  reps: number;
  /** The visits that the reps can make. */
  room: number;
  /** Working days. */
  days: number;
  /** Reps who need more than they can do. */
  over_n: number;
  over?: { rep: { id: number; name: string }; need: number; doctors: number; room: number }[] | null;
}

/** The answer of `/admin/grade-rules`. */
export interface GradeRulesData {
  rules: GradeRules;
  defaults: { per_month: GradeMap; weights?: GradeMap | null };
  scales: string[][];
  /** A sentence for each way to take the overall grade. */
  labels: { overall: Record<string, string> };
  /** The products that a line's reps have graded most. */
  lines: { line: string; guess: string[] }[];
  products: string[];
  /** Lines with visit numbers of their own. */
  line_numbers?: Record<string, unknown> | null;
  changed?: { at: string; by?: string | null } | null;
  can_edit: boolean;
  estimate: WorkloadEstimate;
}

export interface GradeRulesBody extends GradeRules {
  /** Works out the current periods anew. */
  apply_now: boolean;
}
