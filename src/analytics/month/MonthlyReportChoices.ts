import type { RepChoice } from '@/services/selects';

/** The answer of `/reports`. */
export interface MonthlyReportChoices {
  /** The newest first. */
  months: { key: string; name: string }[];
  /** Of whom a manager may have one. */
  reps: RepChoice[];
}
