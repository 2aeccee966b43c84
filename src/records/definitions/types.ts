import type { FieldKind } from './kinds';
import type { Stage } from './stages';

/** Field values by field key, as the server stores them: money in rials, a choice as its key. */
export type Values = Readonly<Record<string, unknown>>;

/** What the company has published, kept on the phone. */
export interface Defs {
  version: number;
  lists: Readonly<Record<string, readonly ListItem[]>>;
  /** The names of the company's products. */
  products?: readonly string[];
  types: readonly RecordType[];
  /** Missing until the types were read once. */
  cards?: Readonly<Record<string, string>>;
}

/** A choice of a named list. One that is no longer active still names what was chosen before. */
export interface ListItem {
  key: string;
  label: string;
  active: boolean;
  tags: readonly string[];
}

/** A kind of event, request, calendar item or visit, as the company set it up. */
export interface RecordType {
  code: string;
  /** "event" or "request". */
  class: string;
  /** What it was made from; "visit" and "double" are recorded on the visit form. */
  base: string;
  name: string;
  icon: string;
  /** A tone of the theme. */
  colour: string;
  /** The key of the measure that its records count towards. */
  counts: string | null;
  version: number;
  lines: readonly string[];
  sort: number;
  spec: TypeSpec;
}

export interface TypeSpec {
  name?: string | null;
  description?: string | null;
  icon?: string | null;
  colour?: string | null;
  lines?: readonly string[] | null;
  counts?: string | null;
  fields: readonly FieldDef[];
  steps: readonly StepEntry[];
}

export interface FieldDef {
  key: string;
  kind: FieldKind;
  label?: string | null;
  help?: string | null;
  /** When it is asked. */
  stage?: Stage | null;
  /** Comes with the type's base; the others are the type's own. */
  fixed?: boolean | null;
  /** No longer asked or shown anywhere. */
  retired?: boolean | null;
  show_if?: Condition | null;
  required?: boolean | null;
  required_if?: Condition | null;
  /** What a new form starts with, as stored. */
  default?: unknown;
  /** The named list that a choice is taken from. */
  list?: string | null;
  /** Bounds of a number, money in rials. `max` is also the most characters, files or clips. */
  min?: number | null;
  max?: number | null;
  /** A number without a fraction. */
  whole?: boolean | null;
  /** Also takes the names of people who aren't customers. */
  free?: boolean | null;
  /** Shown on cards and in lists. */
  in_card?: boolean | null;
  ai_hint?: string | null;
}

/** A test of one field, or several that must hold all or in part. */
export type Condition =
  { all: readonly Condition[] } | { any: readonly Condition[] } | { field: string; op: Op; value?: unknown };

export type Op = '=' | '≠' | 'in' | 'filled' | 'empty' | '>' | '<';

/** What a record of the type goes through, such as its place or a manager's approval. */
export interface StepEntry {
  id: string;
  step: string;
  /** Only an explicit `false` switches it off. */
  on?: boolean | null;
  /** Those that differ from the step's defaults. */
  settings?: Readonly<Record<string, unknown>> | null;
}
