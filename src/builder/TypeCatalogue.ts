import type { FieldKind } from '@/records/definitions/kinds';

/** The answer of `GET /admin/types`: all types, and what they can be made of. */
export interface TypeCatalogue {
  /** The user may make new types. */
  can_edit: boolean;
  level: EditorLevel;
  types: readonly ListedType[];
  templates: readonly TypeTemplate[];
  /** What a record can go through. */
  catalogue: readonly StepDef[];
  kinds: readonly FieldKindDef[];
  lists: readonly Named[];
  /** The most fields that a type holds, retired ones too, and the longest texts. */
  limits: { fields: number; name: number; label: number; help: number };
  /** Tones that a type may take. */
  colours: readonly string[];
  /** Names of the product lines. */
  lines: readonly string[];
  /** The figures in which records can count. */
  counts: readonly CountKey[];
}

/** A builder may change all that a type's family leaves open, an admin less; everybody else reads. */
export type EditorLevel = 'builder' | 'admin' | null;

export interface Named {
  code: string;
  name: string;
}

export interface CountKey {
  key: string;
  label: string;
}

/** "draft": never published. */
export type TypeStatus = 'draft' | 'published' | 'retired';

export interface ListedType extends Named {
  /** "event" or "request". */
  class: string;
  /** The name of what it was made from. */
  family: string;
  status: TypeStatus;
  /** The one in use; 0 while there is none. */
  version: number;
  /** Changes wait to be published. */
  draft: boolean;
  /** Empty for all lines. */
  lines: readonly string[];
  records: number;
  icon: string | null;
  colour: string | null;
}

export interface TypeTemplate extends Named {
  family: string;
  icon: string | null;
  colour: string | null;
  /** Without it, the app itself still makes the form of the family. */
  ready: boolean;
}

/** A step that a record of some type can go through. */
export interface StepDef {
  code: string;
  label: string;
  stage: string;
  /** Part of every type. */
  fixed: boolean;
  /** Only a builder switches it. */
  builder_only: boolean;
  settings: readonly StepSettingDef[];
}

export interface StepSettingDef {
  key: string;
  label: string;
  /** "bool", "int", "choice", "multi", "text", "prompt", "list", "field", "fields" or "type". */
  kind: string;
  /** What holds when a type says nothing. */
  default: unknown;
  /** Admins may change it too. */
  admin: boolean;
  help: string;
  /** It can't be emptied. */
  required: boolean;
  min: number | null;
  max: number | null;
  /** The kinds of fields that may be chosen; empty for all. */
  kinds: readonly string[];
  choices: readonly { value: string; label: string }[];
  /** The class of the types that may be chosen; empty for both. */
  cls: string;
}

/** What a field of a kind can be given. */
export interface FieldKindDef {
  kind: FieldKind;
  label: string;
  settings: readonly ('min' | 'max' | 'whole' | 'free')[];
  /** Its values come from a named list. */
  listed: boolean;
  /** It may start with a value. */
  default: boolean;
  /** The only base whose types may have it. */
  only?: string | null;
}
