/** The answer of `/meta`: what the company named and set for everybody. */
export interface Meta {
  /** Grows when a record type is published; the types themselves are read apart. */
  defs_version: number;
  lists: Record<string, unknown[]>;
  /** Persian names by subject and key. */
  labels: Record<string, Record<string, string>>;
  rules: { max_per_visit?: number; late_min?: number };
  products: string[];
}
