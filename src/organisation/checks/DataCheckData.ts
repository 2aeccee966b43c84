/** A doctor's record that needs mending. */
export interface CheckedDoctor {
  id: number;
  name?: string | null;
  specialty?: string | null;
  city?: string | null;
  region?: string | null;
  /** The rep's name. */
  rep?: string | null;
  last_visit?: string | null;
  /** The medical council number. */
  mc_no?: number | string | null;
  /** Why this one and others may be the same doctor. */
  why?: string | null;
}

export interface CheckedRep {
  id: number | string;
  name: string;
  problem?: string | null;
  company?: string | null;
}

/** The answer of `/admin/data-check/{key}`. */
export interface DataCheckData {
  key: string;
  label: string;
  about?: string | null;
  /** How many it finds; `rows` may hold fewer. */
  total: number;
  rows?: CheckedDoctor[] | null;
  /** Of "duplicates": doctors who may be the same. */
  groups?: CheckedDoctor[][] | null;
  /** Of "rep_setup". */
  reps?: CheckedRep[] | null;
}
