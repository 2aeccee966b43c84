/** A rep with line, manager and monthly targets, as `/admin/reps/{id}` tells of one. */
export interface RepRecord {
  id: string | number;
  name: string;
  username: string;
  /** The account may sign in. */
  active: boolean;
  /** "manager": a manager who also visits customers. */
  role?: string | null;
  region?: string | null;
  area?: string | null;
  /** The line's name. */
  line?: string | null;
  manager_id?: string | number | null;
  /** Visits a month; those of the line, unless the rep has a number of his own. */
  t_visits?: number | null;
  t_own?: boolean | null;
  t_nf?: number | null;
  /** A fraction here; it is written as a whole percent. */
  t_coverage?: number | null;
  t_double?: number | null;
  /** The build that the rep's phone ran last, and since when. */
  app_version?: string | null;
  app_version_at?: string | null;
}

/** The body that changes a rep. What is left out stays as it is. */
export interface RepChange {
  name?: string;
  username?: string;
  region: string;
  area: string;
  /** Whether `t_visits` is the rep's own number; null for a rep without a line. */
  own_target: boolean | null;
  t_visits?: number;
  t_nf?: number;
  t_double?: number;
  t_coverage?: number;
  /** Empty for none, here and below. */
  line: string;
  manager_id: string;
  active: 0 | 1;
}
