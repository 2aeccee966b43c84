/** The answer of `/meta`: what the company named and set for everybody. What is missing may also come as null. */
export interface Meta {
  /** Grows when a record type is published; the types themselves are read apart. */
  defs_version: number;
  lists?: Record<string, unknown[]> | null;
  /** Persian names by subject and key. */
  labels?: Partial<Record<string, Record<string, string> | null>> | null;
  rules?: { max_per_visit?: number | null; late_min?: number | null } | null;
  products?: string[] | null;
}
