/** The form with which companions evaluate double visits: one for each customer type and line. */
export interface EvalForm {
  /** The same in all versions. */
  code: string;
  version: number;
  title: string;
  /** Null for all lines. */
  line: string | null;
  ctype: string;
  spec: EvalSpec;
  /** Evaluations recorded with it. */
  evaluations: number;
  versions: number;
  /** When this version was saved. */
  created_at: string;
}

export interface EvalSpec {
  /** The lowest and the highest score of a criterion; absent counts as 1 and 5. */
  scale?: [number, number] | null;
  dims: EvalDimension[];
  /** Performance levels as [floor, label]. */
  levels?: [number, string][] | null;
}

export interface EvalDimension {
  key: string;
  label: string;
  /** Its share of 100 points. */
  weight: number;
  criteria: EvalCriterion[];
}

export interface EvalCriterion {
  key: string;
  label: string;
}

/** The answer of `/admin/eval-forms`. */
export interface EvalFormsPage {
  forms: EvalForm[];
  /** What a new form starts from. */
  default_spec: EvalSpec;
  /** Customer types and their labels, in order. */
  ctypes: Record<string, string>;
  lines: string[];
  /** Reps see the scores of their own evaluations. */
  rep_sees: boolean;
}

export interface EvalFormVersion {
  id: number;
  version: number;
  active: boolean;
  created_at: string;
  by_name?: string | null;
  evaluations: number;
  title: string;
  spec: EvalSpec;
}

/** A new form, or a new version of one. What is new in it has no key yet. */
export interface EvalFormBody {
  /** Empty for a new form. */
  code: string;
  title: string;
  /** Empty for all lines. */
  line: string;
  ctype: string;
  spec: {
    dims: {
      key?: string;
      label: string;
      weight: number;
      criteria: { key?: string; label: string }[];
    }[];
    levels: [number, string][];
  };
}
