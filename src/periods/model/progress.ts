/** How far a rep is with the visits that the doctors of a selection need. */
export interface PeriodProgress {
  need: number;
  /** A doctor's visits count up to what that doctor needs. */
  done: number;
  /** Visits expected by today. */
  expected: number;
  /** `done` of `need`, 0 to 1. */
  rate: number;
  /** The part of the period that is gone, 0 to 1. */
  elapsed: number;
  /** Doctors with all their visits, with at least one, and all. */
  full: number;
  seen: number;
  doctors: number;
  on_track: boolean;
  /** False until the selection is approved: the figures are a preview. */
  in_force?: boolean | null;
}

/** What a selection still needs against what the rep's remaining working days hold. */
export interface PeriodCapacity {
  left: number;
  /** `days` × `per_day`; 0 when no working day is left. */
  room: number;
  days: number;
  per_day: number;
  /** Working days of the whole period. */
  days_total: number;
  done: number;
  need: number;
  /** `left` of `room`. */
  share?: number | null;
  over: boolean;
}
