/** An evaluation form while it is edited. */
export interface FormDraft {
  /** Empty for a new form. */
  code: string;
  /** The active one; 0 for a new form. */
  version: number;
  title: string;
  /** Empty for all lines. */
  line: string;
  ctype: string;
  dims: DimRow[];
  levels: LevelRow[];
  /** The number in the last id that a row took. */
  lastId: number;
}

export interface DimRow {
  id: string;
  /** None for what the server doesn't know yet. */
  key?: string;
  label: string;
  /** As typed. */
  weight: string;
  criteria: CriterionRow[];
}

export interface CriterionRow {
  id: string;
  key?: string;
  label: string;
}

export interface LevelRow {
  id: string;
  /** As typed. */
  floor: string;
  label: string;
}

export const LIMITS = { dims: 10, criteria: 8, levels: 6, fewestLevels: 2 } as const;
