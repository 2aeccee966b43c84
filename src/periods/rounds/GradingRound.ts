/** A span of days in which the grades that reps give are recorded at once. */
export interface GradingRound {
  id: number;
  title: string;
  state: 'planned' | 'open' | 'closed';
  start: string;
  end: string;
  /** The line's name; without one the round is for all lines. */
  line?: string | null;
  /** Of the doctors on the reps' grading lists: how many were graded, and all. */
  graded: number;
  targets: number;
  reps?: RoundRep[] | null;
  /** False: this account neither closes nor deletes it. */
  can_close?: boolean | null;
  /** The planning unit has opened it. */
  by_admin?: boolean | null;
}

export interface RoundRep {
  rep: { id: number; name: string; area?: string | null };
  graded: number;
  targets: number;
}

/** The answer of `/admin/grading`. */
export interface GradingRounds {
  rounds: GradingRound[];
  can_edit: boolean;
  /** The lines for which the viewer opens rounds; false leaves only these, without one for all lines. */
  lines: string[];
  every_line?: boolean | null;
}

export interface RoundBody {
  title: string;
  start: string;
  end: string;
  /** Empty for all lines. */
  line: string;
}
