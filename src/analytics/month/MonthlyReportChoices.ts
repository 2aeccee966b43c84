/** The answer of `/reports`. */
export interface MonthlyReportChoices {
  /** The newest first. */
  months: { key: string; name: string }[];
  /** Of whom a manager may have one. */
  reps: { id: number | string; name: string; area?: string | null }[];
}
