import type { ProductLine } from '../ProductLine';

/** The answer of `/admin/lines`. */
export interface LinesData {
  lines: ProductLine[];
  /** Names of units in use. */
  units?: string[] | null;
  /** Groups of names that look alike. */
  similar?: string[][] | null;
  /** Some lines have no products. */
  products_warning?: string | null;
}

export interface ManagerRecord {
  id: number | string;
  name: string;
  username?: string | null;
  /** May sign in. */
  active: boolean;
  lines?: { id: number; name: string }[] | null;
  /** All reps whom he sees, and those who are directly under him. */
  reps?: number | null;
  direct?: number | null;
  /** May also work as a rep. */
  field_work?: boolean | null;
  /** The line that he sells then. */
  field_line?: string | null;
}

/** The answer of `/admin/org`. */
export interface OrgData {
  managers: ManagerRecord[];
  lines: ProductLine[];
  /** Names of lines whose reps are under two managers, so that neither was given the line. */
  split?: string[] | null;
  /** Names of lines that nobody holds. */
  no_manager?: string[] | null;
}

/** What changes in a manager: one of these. */
export type ManagerChange = { lines: number[] } | { active: boolean } | { field_work: boolean };

/** The body that creates a manager. */
export interface NewManager {
  name: string;
  username: string;
  /** Empty: the server makes one. */
  password: string;
  lines: number[];
}

/** The body that creates or renames a line. */
export interface LineNames {
  name: string;
  /** Empty for none. */
  unit: string;
}
