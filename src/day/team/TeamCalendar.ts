/** The answer of `GET /admin/calendar`: a week of the plans of a manager's reps. */
export interface TeamCalendar {
  /** All reps over the last 30 days. */
  team?: { rate: number; done: number; missed: number; unplanned: number } | null;
  /** Working days ahead; `no_plan` is about the first. */
  work?: readonly string[] | null;
  no_plan?: readonly { rep: TeamCalendarRep }[] | null;
  /** From Saturday to Friday. */
  days: readonly string[];
  /** A day of the week before, and of the next. */
  prev: string;
  next: string;
  rows?: readonly TeamWeek[] | null;
}

export interface TeamCalendarRep {
  id: number | string;
  name: string;
  area?: string | null;
}

/** The week of one rep. Its lists go by `days`. */
export interface TeamWeek {
  rep: TeamCalendarRep;
  cells?: readonly (TeamDay | null)[] | null;
  /** Holidays of this rep. */
  off?: readonly (boolean | null)[] | null;
  adh?: { rate: number } | null;
  /** How many of the next five days have a plan. */
  ahead?: number | null;
}

/** One day of a rep, in visits. */
export interface TeamDay {
  /** Still to be made. */
  planned?: number | null;
  done?: number | null;
  missed?: number | null;
  /** All that were recorded, planned or not. */
  visits?: number | null;
  leave?: boolean | null;
}
