import type { TypeSpec } from '@/records/definitions/types';
import type { EditorLevel, Named, TypeStatus } from './TypeCatalogue';

/** The answer of `GET /admin/types/{code}`. */
export interface TypeDetail {
  type: TypeOfDetail;
  /** The definition in use; none while the type was never published. */
  spec: TypeSpec | null;
  /** Saved changes that wait to be published. */
  draft: TypeSpec | null;
  /** Changes with everything that is stored for the type; a save names the one that it was made from. */
  rev: string | number;
  can_edit: boolean;
  level: EditorLevel;
  /** The figures in which the family lets records count. */
  may_count: readonly (string | null)[];
  /** By line: how many records a month are expected of each rep. Missing where there are no targets. */
  targets?: Readonly<Record<string, number | null>> | null;
  /** Under which the automatic rule of the type is stored. */
  rule_key: string;
  /** By field: in how many records it is filled. */
  used: Readonly<Record<string, number>>;
  /** Field keys that no new field may get. */
  reserved: readonly string[];
  /** Steps that a builder may switch. */
  switchable: readonly string[];
  /** By step: the settings that the family carries out. For events the app works them out itself. */
  live: Readonly<Record<string, readonly string[] | null>>;
  /** By AI step. */
  llm: Readonly<Record<string, StepRunStats | null>>;
  versions: readonly TypeVersion[];
  history: readonly TypeEvent[];
  /** It can be neither retired nor restored. */
  fixed_type: boolean;
}

export interface TypeOfDetail extends Named {
  class: string;
  base: string;
  family: string;
  status: TypeStatus;
  version: number;
  lines: readonly string[];
  counts: string | null;
  draft: boolean;
}

/** How an AI step has run so far. */
export interface StepRunStats {
  /** Calls of the AI. */
  today: number;
  limit: number;
  days: readonly { day: string; counts: Readonly<Record<string, number>> }[];
  last: readonly RunOfStep[];
}

export interface RunOfStep {
  id: number;
  record_id: number;
  error?: string | null;
  status_fa: string;
}

export interface TypeVersion {
  version: number;
  /** A `TypeChanges`, or its JSON. */
  changes: unknown;
  /** Whoever published it; "system" for the app itself. */
  by: string;
  at: string;
}

export interface TypeEvent {
  id: number;
  /** "created", "published", … */
  what: string;
  /** What the type was made from. */
  detail?: string | null;
  version?: number | null;
  by: string;
  at: string;
}
