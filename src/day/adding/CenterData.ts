/** The answer of `GET /plans/center`: the doctors of a centre, for a day of a rep's plan. */
export interface CenterData {
  rows?: readonly CenterDoctor[] | null;
}

export interface CenterDoctor {
  id: number;
  /** "doctor:17" */
  ref: string;
  title: string;
  specialty_fa?: string | null;
  badge?: string | null;
  rank?: string | null;
  /** A target doctor of the rep. */
  target?: boolean | null;
  /** In the plan of that day. */
  planned?: boolean | null;
  /** The rep's own. */
  last_visit?: string | null;
  on_list?: boolean | null;
}
